// How many spells of each level a caster has before a rest.
import { sumOf } from "./arithmetic";
import { levelWithin } from "./numbers";
import type { SheetClass } from "./sheet";

/** Of a caster of each level: the slots of the first spell level, the second, and so on. */
const FULL = [
  [2],
  [3],
  [4, 2],
  [4, 3],
  [4, 3, 2],
  [4, 3, 3],
  [4, 3, 3, 1],
  [4, 3, 3, 2],
  [4, 3, 3, 3, 1],
  [4, 3, 3, 3, 2],
  [4, 3, 3, 3, 2, 1],
  [4, 3, 3, 3, 2, 1],
  [4, 3, 3, 3, 2, 1, 1],
  [4, 3, 3, 3, 2, 1, 1],
  [4, 3, 3, 3, 2, 1, 1, 1],
  [4, 3, 3, 3, 2, 1, 1, 1],
  [4, 3, 3, 3, 2, 1, 1, 1, 1],
  [4, 3, 3, 3, 3, 1, 1, 1, 1],
  [4, 3, 3, 3, 3, 2, 1, 1, 1],
  [4, 3, 3, 3, 3, 2, 2, 1, 1],
];
const LEVELS = FULL.map((_, at) => at + 1);
const SPELL_LEVELS = 9;

const nine = (counts: readonly number[] = []) =>
  Array.from({ length: SPELL_LEVELS }, (_, at) => counts[at] ?? 0);

/** For who casts by a part of their level, and from a first one on. */
const sharedBy = (part: number) =>
  LEVELS.map((level) => nine(level < part ? [] : FULL[Math.ceil(level / part) - 1]));

export interface PactSlots {
  slots: number;
  level: number;
}

function pactAt(level: number): PactSlots {
  const slots = [1, 2, 11, 17].filter((from) => level >= from).length;
  return { slots, level: Math.min(5, Math.ceil(level / 2)) };
}

/** By the level of the class, from the first on. */
export const SPELL_SLOTS = {
  full: sharedBy(1),
  half: sharedBy(2),
  third: sharedBy(3),
  pact: LEVELS.map(pactAt),
};

export interface ClassSlots {
  /** Nine, from the first spell level on. */
  slots: number[];
  pact: PactSlots | null;
}

type Casting = Pick<SheetClass, "caster" | "level">;

/** Of their own, half and third casters count their level up; beside others it is cut down. */
export function slotsForClasses(classes: readonly Casting[]): ClassSlots {
  const part = { full: 1, half: 2, third: 3 };
  const casters = classes.flatMap(({ caster, level }) =>
    caster === "none" || caster === "pact" ? [] : [{ caster, level: levelWithin(level) }],
  );
  const [only, another] = casters;
  const together = sumOf(casters.map(({ caster, level }) => Math.floor(level / part[caster])));
  const slots =
    only && !another
      ? SPELL_SLOTS[only.caster][only.level - 1]
      : SPELL_SLOTS.full[Math.min(together, LEVELS.length) - 1];
  const pacts = classes.filter(({ caster }) => caster === "pact");
  const pactLevel = sumOf(pacts.map(({ level }) => levelWithin(level)));
  return { slots: nine(slots), pact: pactLevel > 0 ? pactAt(levelWithin(pactLevel)) : null };
}
