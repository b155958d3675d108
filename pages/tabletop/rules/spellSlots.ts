// How many spells of each level a caster has before a rest.
import { sumOf } from "./arithmetic";
import { levelWithin } from "./numbers";
import type { SheetClass, SheetSpellcasting } from "./sheet";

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
const SPELL_LEVELS = 9;

export interface PactSlots {
  slots: number;
  level: number;
}

function pactAt(level: number): PactSlots {
  const slots = [1, 2, 11, 17].filter((from) => level >= from).length;
  return { slots, level: Math.min(5, Math.ceil(level / 2)) };
}

export interface ClassSlots {
  /** Nine, from the first spell level on. */
  slots: number[];
  pact: PactSlots | null;
}

type Casting = Pick<SheetClass, "caster" | "level">;

/** How many of their levels are worth one of a full caster. */
const LEVELS_FOR_ONE = { full: 1, half: 2, third: 3 };

/** Of their own, half and third casters count a begun level, after the first; beside others only whole ones. */
export function slotsForClasses(classes: readonly Casting[]): ClassSlots {
  const levels = classes.flatMap(({ caster, level }) =>
    caster === "none" || caster === "pact" ? [] : [levelWithin(level) / LEVELS_FOR_ONE[caster]],
  );
  const isAlone = levels.length === 1;
  const worthOf = (level: number) => (isAlone && level > 1 ? Math.ceil(level) : Math.floor(level));
  const together = sumOf(levels.map(worthOf));
  const counts = FULL[Math.min(together, FULL.length) - 1];
  const pacts = classes.filter(({ caster }) => caster === "pact");
  const pactLevel = sumOf(pacts.map(({ level }) => levelWithin(level)));
  return {
    slots: Array.from({ length: SPELL_LEVELS }, (_, at) => counts?.[at] ?? 0),
    pact: pactLevel > 0 ? pactAt(levelWithin(pactLevel)) : null,
  };
}

/** As a sheet keeps them. */
export const unspent = ({
  slots,
  pact,
}: ClassSlots): Pick<SheetSpellcasting, "slots" | "pact"> => ({
  slots: slots.map((max) => ({ max, used: 0 })),
  pact: pact && { level: pact.level, max: pact.slots, used: 0 },
});
