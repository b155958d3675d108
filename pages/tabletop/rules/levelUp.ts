// Takes a character one level higher in its first class.
import { SCORE_MAX } from "./abilityScores";
import { armorClassFromItems } from "./armor";
import type { AsiChoice } from "./choices";
import { asFeat, classFeatures, featureList, featuresAt, subclassFeatures } from "./features";
import { averageHitDie } from "./hitPoints";
import { normalizeSheet } from "./normalizeSheet";
import { LEVEL_MAX, mod } from "./numbers";
import type {
  Described,
  SrdBuilderData,
  SrdClass,
  SrdClassLevel,
  SrdFeat,
  SrdSubclass,
} from "./reference";
import type {
  CharacterSheet,
  SheetClass,
  SheetHitDice,
  SheetSpell,
  SheetSpellcasting,
} from "./sheet";
import { slotsForClasses } from "./spellSlots";
import { levelRow } from "./spells";
import { type AbilityScores, scoresBy } from "./vocabulary";

export interface LevelUpPreview {
  cls: SrdClass;
  /** The level to come, and what the class table says of it. */
  next: number;
  level: SrdClassLevel;
  needsSubclass: boolean;
  subclass: SrdSubclass | null;
  newFeatures: Described[];
}

export interface LevelUpChoice {
  asi?: AsiChoice;
  /** By the hit die; the average counts when there is nothing. */
  rolled?: number | null;
  subclassId?: string | null;
  spells: SheetSpell[];
}

const sameName = (name: string, other: string | undefined) =>
  name.toLowerCase() === other?.toLowerCase();

/** By its name, which may have been changed since it was chosen; else by what was chosen. */
const chosenOf = <Entry extends { id: string; name: string }>(
  entries: readonly Entry[],
  name: string | undefined,
  id: string | undefined,
): Entry | undefined =>
  entries.find((entry) => sameName(entry.name, name)) ?? entries.find((entry) => entry.id === id);

/** Null when there is no next level, or the reference doesn't know the class. */
export function levelUpPreview(data: SrdBuilderData, sheet: CharacterSheet): LevelUpPreview | null {
  const { classes, build } = sheet;
  const [first] = classes;
  if (!first || first.level >= LEVEL_MAX) return null;
  const cls = chosenOf(data.classes, first.name, build?.classId);
  const next = first.level + 1;
  const level = cls && levelRow(cls, next);
  if (!cls || !level) return null;
  const subclass = chosenOf(cls.subclasses, first.subclass, build?.subclass) ?? null;
  const ofSubclass = subclass?.features.filter((feature) => feature.level === next) ?? [];
  return {
    cls,
    next,
    level,
    needsSubclass: next === cls.subclassLevel && !first.subclass,
    subclass,
    newFeatures: [...classFeatures(level), ...ofSubclass],
  };
}

/** Nothing that is higher already comes down to the usual most. */
const raised = (abilities: AbilityScores, asi: AsiChoice | undefined): AbilityScores =>
  scoresBy((ability) => {
    const score = abilities[ability];
    const plus = (asi?.kind === "asi" && asi.plus[ability]) || 0;
    return Math.max(score, Math.min(SCORE_MAX, score + plus));
  });

function withHitDie(pools: readonly SheetHitDice[], die: SheetHitDice["die"]): SheetHitDice[] {
  if (!pools.some((pool) => pool.die === die)) return [...pools, { die, max: 1, used: 0 }];
  return pools.map((pool) =>
    pool.die === die ? { ...pool, max: Math.min(LEVEL_MAX, pool.max + 1) } : pool,
  );
}

/** Dwarves are tough at each level. */
const isTough = ({ race, features }: CharacterSheet): boolean =>
  /dwar/i.test(race) && features.some(({ name }) => /toughness/i.test(name));

/** In hit points. Earlier levels have their share of a better constitution. */
export function levelUpGain(
  sheet: CharacterSheet,
  { abilities, rolled }: { abilities: AbilityScores; rolled: number },
): number {
  const conMod = mod({ ...sheet, abilities }, "con");
  const ofLevel = Math.max(1, rolled + conMod + (isTough(sheet) ? 1 : 0));
  return ofLevel + (conMod - mod(sheet, "con")) * (sheet.classes[0]?.level ?? 0);
}

/** It goes by what is worn, unless it was set by hand before. */
export function levelUpArmor(before: CharacterSheet, after: CharacterSheet): number {
  const followsItems = armorClassFromItems(before) === before.ac;
  return (followsItems ? armorClassFromItems(after) : null) ?? before.ac;
}

/** By the class table, or for somebody who casts in several ways, by all of their classes together. */
function slotsAt(classes: readonly SheetClass[], { slots, pact }: SrdClassLevel) {
  const casting = classes.filter(({ caster }) => caster !== "none");
  return casting.length > 1 ? slotsForClasses(classes) : { slots, pact };
}

function withSlots(
  old: SheetSpellcasting,
  classes: readonly SheetClass[],
  row: SrdClassLevel,
): SheetSpellcasting {
  const { slots, pact } = slotsAt(classes, row);
  const capped = (max: number, used = 0) => ({ max, used: Math.min(used, max) });
  return {
    ...old,
    slots: old.slots.map(({ used }, at) => capped(slots[at] ?? 0, used)),
    pact: pact ? { level: pact.level, ...capped(pact.slots, old.pact?.used) } : old.pact,
  };
}

const newOnes = <Entry extends { name: string }>(
  known: readonly { name: string }[],
  entries: readonly Entry[],
): Entry[] => entries.filter(({ name }) => known.every((entry) => entry.name !== name));

/** The very same sheet when there is no next level. */
export function levelUpSheet(
  data: SrdBuilderData,
  sheet: CharacterSheet,
  { asi, rolled, subclassId, spells }: LevelUpChoice,
  feats: readonly SrdFeat[] = data.feats,
): CharacterSheet {
  const preview = levelUpPreview(data, sheet);
  const [first, ...others] = sheet.classes;
  if (!preview || !first) return sheet;

  const { cls, next, level: row } = preview;
  const picked = cls.subclasses.find(({ id }) => id === subclassId);
  const subclass = picked ?? preview.subclass;
  const feat = feats.find(({ id }) => asi?.kind === "feat" && id === asi.featId);
  const classes = [{ ...first, level: next, ...(picked && { subclass: picked.name }) }, ...others];
  const abilities = raised(sheet.abilities, asi);
  const gain = levelUpGain(sheet, {
    abilities,
    rolled: rolled ?? averageHitDie(cls.hitDie),
  });
  const features = [
    ...featuresAt(row, cls.name),
    ...subclassFeatures(subclass, (at) => (picked ? at <= next : at === next)),
    ...(feat ? [asFeat(feat)] : []),
  ];
  const { spellcasting, hp, build } = sheet;
  const after: CharacterSheet = {
    ...sheet,
    classes,
    abilities,
    hp: { ...hp, max: hp.max + gain, current: hp.current + gain },
    hitDice: withHitDie(sheet.hitDice, cls.hitDie),
    features: [...sheet.features, ...featureList(newOnes(sheet.features, features), `l${next}x`)],
    ...((picked || feat) && {
      build: {
        ...build,
        ...(picked && { subclass: picked.id }),
        ...(feat && { feats: [...(build?.feats ?? []), feat.id] }),
      },
    }),
    ...(cls.spellAbility && {
      spellcasting: {
        ...withSlots(spellcasting, classes, row),
        spells: [...spellcasting.spells, ...newOnes(spellcasting.spells, spells)],
      },
    }),
  };
  return normalizeSheet({ ...after, ac: levelUpArmor(sheet, after) });
}
