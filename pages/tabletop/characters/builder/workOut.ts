// All that follows from the choices in the character builder.
import {
  asiLevels,
  backgroundBonusOk,
  finalScores,
  POINT_BUY_BUDGET,
  pointBuySpent,
  STANDARD_ARRAY,
} from "../../rules/abilityScores";
import { buildSheet } from "../../rules/buildSheet";
import { type AsiChoice, type BuildChoices, type Picks, pickFrom } from "../../rules/choices";
import type { ClassGear } from "../../rules/gearTable";
import { NO_INCREASE, pointsLeft } from "../../rules/improvements";
import { abilityMod } from "../../rules/numbers";
import type { SrdBuilderData, SrdItem } from "../../rules/reference";
import type { CharacterSheet } from "../../rules/sheet";
import { spellCounts } from "../../rules/spells";
import { gearFor, type ResolvedGear, resolveGear } from "../../rules/startingGear";
import { ABILITIES, type AbilityScores, scoresBy } from "../../rules/vocabulary";
import type { BuildState, StepProps } from "./buildState";

export const STEPS = [
  "Species",
  "Class",
  "Background",
  "Ability scores",
  "Skills",
  "Equipment",
  "Spells",
  "Name and portrait",
] as const;
export type StepName = (typeof STEPS)[number];

interface SpellCounts {
  cantrips: number;
  spells: number;
}

export interface WorkedOut extends Picks {
  /** The values to place on abilities. */
  pool: readonly number[];
  base: AbilityScores;
  scores: AbilityScores;
  /** How many Ability Score Improvements there are by this level. */
  improvements: number;
  gearTable: ClassGear | null;
  /** Null also while the items are loading. */
  gear: ResolvedGear | null;
  toPick: SpellCounts;
  picked: SpellCounts;
  /** Null without a class. */
  sheet: CharacterSheet | null;
  /** What is still to do in each step, in the order of `STEPS`. Null where it is done. */
  open: readonly (string | null)[];
  /** The first step that is not done. */
  firstOpen: number | null;
}

/** For a step that shows what the choices come to. */
export interface WorkedStepProps extends StepProps {
  worked: WorkedOut;
}

const isImproved = (choice: AsiChoice = NO_INCREASE): boolean =>
  choice.kind === "feat" ? choice.featId !== "" : pointsLeft(choice.plus) === 0;

const more = (missing: number, what: string) =>
  `Pick ${missing} more ${what}${missing === 1 ? "" : "s"}.`;

function areScoresSet({ method, points, assign, asi }: BuildState, known: Known): boolean {
  const { pool, improvements } = known;
  const spent = pointBuySpent(Object.values(points)) ?? Number.POSITIVE_INFINITY;
  const isPlaced = ABILITIES.every((ability) => pool[assign[ability] ?? -1] !== undefined);
  const areBaseSet = method === "points" ? spent <= POINT_BUY_BUDGET : isPlaced;
  return areBaseSet && Array.from({ length: improvements }, (_, at) => asi[at]).every(isImproved);
}

type Known = Omit<WorkedOut, "open" | "firstOpen" | "sheet"> & { areItemsLoading: boolean };

/** For each step the first thing that is open, or null. */
function whatIsOpen(build: BuildState, known: Known): (string | null)[] {
  const { species, sub, cls, bg, gearTable, gear, toPick, picked, areItemsLoading } = known;
  const ofSpecies = () => {
    if (!species) return "Pick a species.";
    if (species.subs.length > 0 && !sub) return "Pick a subspecies or lineage.";
    return species.skillChoice && !build.speciesSkill ? "Pick the skill your species gives." : null;
  };
  const ofClass = () => {
    if (!cls) return "Pick a class.";
    const subclass = cls.subclasses.some(({ id }) => id === build.subclassId);
    return build.level >= cls.subclassLevel && !subclass ? "Pick a subclass." : null;
  };
  const ofBackground = () => {
    if (!bg) return "Pick a background.";
    return backgroundBonusOk(bg, build.bonus)
      ? null
      : "Place the background’s ability score bonuses.";
  };
  const ofSkills = () => {
    if (!cls) return "Pick a class first.";
    const missing = cls.skillChoice.count - build.skills.length;
    return missing === 0 ? null : more(missing, "skill");
  };
  const ofEquipment = () => {
    if (!cls) return "Pick a class first.";
    if (gearTable && areItemsLoading) return "Loading your class’s gear…";
    return gear?.open ?? null;
  };
  const ofSpells = () => {
    const cantrips = toPick.cantrips - picked.cantrips;
    const spells = toPick.spells - picked.spells;
    if (cantrips > 0) return more(cantrips, "cantrip");
    return spells > 0 ? more(spells, "spell") : null;
  };
  return [
    ofSpecies(),
    ofClass(),
    ofBackground(),
    areScoresSet(build, known)
      ? null
      : "Set all six ability scores (and any ability score improvements).",
    ofSkills(),
    ofEquipment(),
    ofSpells(),
    build.name.trim() ? null : "Give them a name.",
  ];
}

/** `items` are those of the reference that start no magic; null while they are loading. */
export function workOut(
  data: SrdBuilderData,
  build: BuildState,
  items: readonly SrdItem[] | null,
): WorkedOut {
  const picks = pickFrom(data, build);
  const { cls } = picks;
  const pool = build.method === "roll" ? build.rolled : STANDARD_ARRAY;
  const base =
    build.method === "points"
      ? build.points
      : scoresBy((ability) => pool[build.assign[ability] ?? -1] ?? 8);
  const improvements = cls ? asiLevels(cls, build.level).length : 0;
  // Without the list of items, there is nothing to choose from.
  const gearTable = cls && items?.length !== 0 ? gearFor(data.rules, cls.id) : null;
  const gear = gearTable && items ? resolveGear(gearTable, build.gear, items) : null;
  const choices: BuildChoices = {
    ...build,
    base,
    skills: build.speciesSkill ? [...build.skills, build.speciesSkill] : build.skills,
    asi: build.asi.slice(0, improvements),
    equipment: gearTable ? (gear?.equipment ?? []) : build.equipment,
    gold: gear?.gold ?? 0,
  };
  const scores = finalScores(data, choices);
  const toPick = cls?.spellAbility
    ? spellCounts(cls, build.level, abilityMod(scores[cls.spellAbility]))
    : { cantrips: 0, spells: 0 };
  const cantrips = build.spells.filter(({ level }) => level === 0).length;
  const picked = { cantrips, spells: build.spells.length - cantrips };
  const known = { ...picks, pool, base, scores, improvements, gearTable, gear, toPick, picked };
  const open = whatIsOpen(build, { ...known, areItemsLoading: items === null });
  const firstOpen = open.findIndex((what) => what !== null);
  return {
    ...known,
    sheet: cls && buildSheet(data, choices),
    open,
    firstOpen: firstOpen < 0 ? null : firstOpen,
  };
}
