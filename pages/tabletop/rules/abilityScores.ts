// The six scores of a new character: three ways to get them, and what raises them.
import { sumOf, within } from "./arithmetic";
import { type BuildChoices, pickFrom } from "./choices";
import type { SrdBackground, SrdBuilderData, SrdClass } from "./reference";
import { ABILITIES, type AbilityBonuses, type AbilityScores, scoresBy } from "./vocabulary";

export const SCORE_MAX = 20;

/** One value for each ability. */
export const STANDARD_ARRAY = [15, 14, 13, 12, 10, 8];

export const POINT_BUY_BUDGET = 27;
const POINT_BUY_COST = new Map([
  [8, 0],
  [9, 1],
  [10, 2],
  [11, 3],
  [12, 4],
  [13, 5],
  [14, 7],
  [15, 9],
]);

/** Null when a score can't be bought. */
export function pointBuySpent(scores: readonly number[]): number | null {
  const costs = scores.map((score) => POINT_BUY_COST.get(score) ?? null);
  return costs.reduce((sum, cost) => (sum === null || cost === null ? null : sum + cost), 0);
}

/** The best three of four dice. */
export function roll4d6(random: () => number = Math.random): { total: number; dice: number[] } {
  const dice = Array.from({ length: 4 }, () => 1 + Math.floor(random() * 6)).sort((a, b) => b - a);
  return { total: sumOf(dice.slice(0, 3)), dice };
}

/** The levels up to this one that raise scores or give a feat. */
export const asiLevels = ({ levels }: SrdClass, level: number): number[] =>
  levels.filter((row) => row.asi && row.level <= level).map((row) => row.level);

export function finalScores(data: SrdBuilderData, choices: BuildChoices): AbilityScores {
  const { species, sub } = pickFrom(data, choices);
  const raises: (AbilityBonuses | undefined)[] = [
    ...(data.rules === "2014" ? [species?.bonuses, sub?.bonuses] : []),
    choices.bonus,
    ...choices.asi.map((choice) => (choice.kind === "asi" ? choice.plus : undefined)),
  ];
  return scoresBy((ability) =>
    within(
      1,
      choices.base[ability] + sumOf(raises.map((raise) => raise?.[ability] ?? 0)),
      SCORE_MAX,
    ),
  );
}

/** +2 and +1, or three times +1, on abilities that the background names. */
export function backgroundBonusOk(
  background: SrdBackground | null,
  bonus: AbilityBonuses,
): boolean {
  const { abilities = [] } = background ?? {};
  if (abilities.length === 0) return true;
  const raised = ABILITIES.filter((ability) => bonus[ability]);
  const values = raised.map((ability) => bonus[ability] ?? 0).sort((a, b) => b - a);
  return (
    raised.every((ability) => abilities.includes(ability)) &&
    ["2,1", "1,1,1"].includes(values.join())
  );
}
