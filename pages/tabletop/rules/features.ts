// What classes, species and feats write on a sheet.
import type { Described, SrdClassLevel, SrdSubclass } from "./reference";
import type { SheetFeature } from "./sheet";

const NAME_MAX = 100;
const TEXT_MAX = 4000;

/** Rows of a class table that only keep a place: the sheet has its own for what they name. */
const NO_FEATURE = /^(?:ability score improvement|spellcasting)$/i;
const SUBCLASS_SLOT = /(?:^| )(?:subclass(?: feature)?|archetype feature)$/i;

export const classFeatures = ({ features }: SrdClassLevel): Described[] =>
  features.filter(({ name }) => !NO_FEATURE.test(name) && !SUBCLASS_SLOT.test(name));

/** "Sneak Attack (Rogue 1)". */
const from = (owner: string, level: number) => (feature: Described) => ({
  ...feature,
  name: `${feature.name} (${owner} ${level})`,
});

export const featuresAt = (row: SrdClassLevel, className: string): Described[] =>
  classFeatures(row).map(from(className, row.level));

export const subclassFeatures = (
  subclass: SrdSubclass | null,
  isDue: (level: number) => boolean,
): Described[] =>
  (subclass?.features ?? [])
    .filter(({ level }) => isDue(level))
    .map((feature) => from(subclass?.name ?? "", feature.level)(feature));

export const asFeat = ({ name, text }: Described): Described => ({ name: `${name} (feat)`, text });

export const featureList = (entries: readonly Described[], prefix: string): SheetFeature[] =>
  entries.map(({ name, text }, at) => ({
    id: prefix + at,
    name: name.slice(0, NAME_MAX),
    text: text.slice(0, TEXT_MAX),
  }));
