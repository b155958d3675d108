// How many hit points a class gives, and the dice behind them.
import { sumOf } from "./arithmetic";
import type { HpChoice } from "./choices";
import { mod } from "./numbers";
import type { SrdClass, SrdSpecies, SrdSubspecies } from "./reference";
import { withBonus } from "./rollTexts";
import type { CharacterSheet, SheetClass, SheetHitDice } from "./sheet";

export const averageHitDie = (die: number): number => Math.floor(die / 2) + 1;

/** Some species have one more for each level. */
export function toughness(species: SrdSpecies | null, sub: SrdSubspecies | null): 0 | 1 {
  const traits = [...(species?.traits ?? []), ...(sub?.traits ?? [])];
  return traits.some(({ name }) => /toughness/i.test(name)) ? 1 : 0;
}

/** The most that somebody of a level has. Each level after the first gives at least one. */
export function hitPointsFor(
  { hitDie }: Pick<SrdClass, "hitDie">,
  level: number,
  conMod: number,
  hp: HpChoice,
  perLevel = 0,
): number {
  const later = Array.from({ length: level - 1 }, (_, at) => {
    const rolled = hp === "average" ? undefined : hp[at];
    return Math.max(1, (rolled ?? averageHitDie(hitDie)) + conMod + perLevel);
  });
  return Math.max(1, hitDie + conMod + perLevel + sumOf(later));
}

/** All hit dice of one size together, with none of them spent. */
export function hitDiceOf(classes: readonly SheetClass[]): SheetHitDice[] {
  const dice = new Set(classes.map(({ hitDie }) => hitDie));
  return [...dice].map((die) => ({
    die,
    max: sumOf(classes.filter(({ hitDie }) => hitDie === die).map(({ level }) => level)),
    used: 0,
  }));
}

/** Of all sizes. */
export function countHitDice(pools: readonly SheetHitDice[]): { left: number; all: number } {
  const all = sumOf(pools.map(({ max }) => max));
  return { left: all - sumOf(pools.map(({ used }) => used)), all };
}

/** Rolls the hit points of a sheet anew; null for one without hit dice. */
export function hitPointFormula(sheet: CharacterSheet): string | null {
  const pools = sheet.hitDice.filter(({ max }) => max > 0);
  if (pools.length === 0) return null;
  const dice = pools.map(({ max, die }) => `${max}d${die}`).join("+");
  return withBonus(dice, mod(sheet, "con") * sumOf(pools.map(({ max }) => max)));
}
