// What the controls of the ability step make of the newest choices.
import { POINT_BUY_BUDGET, pointBuySpent } from "../../../../rules/abilityScores";
import type { AsiChoice } from "../../../../rules/choices";
import { NO_INCREASE, pointsLeft } from "../../../../rules/improvements";
import type { SrdClass } from "../../../../rules/reference";
import {
  ABILITIES,
  type Ability,
  type AbilityBonuses,
  type AbilityScores,
} from "../../../../rules/vocabulary";
import type { BuildState } from "../../buildState";

/** Null where the points don't go so far. */
export function withPoint(
  points: AbilityScores,
  ability: Ability,
  change: 1 | -1,
): AbilityScores | null {
  const next = { ...points, [ability]: points[ability] + change };
  const spent = pointBuySpent(Object.values(next));
  return spent !== null && spent <= POINT_BUY_BUDGET ? next : null;
}

/** Puts a value of the pool on an ability; null takes back what is there. */
export function placed(
  assign: BuildState["assign"],
  ability: Ability,
  place: number | null,
): BuildState["assign"] {
  const { [ability]: _, ...others } = assign;
  return place === null ? others : { ...others, [ability]: place };
}

/** The best values go to what the class wants first, then to what keeps anybody alive. */
export function suggested(
  pool: readonly number[],
  { primary }: Pick<SrdClass, "primary">,
): BuildState["assign"] {
  const wanted = [...new Set([...primary, "con", ...ABILITIES])];
  const best = [...pool.entries()].sort(([, a], [, b]) => b - a);
  return Object.fromEntries(wanted.map((ability, rank) => [ability, best[rank]?.[0]]));
}

const freeSpent = (bonus: AbilityBonuses): number =>
  Object.values(bonus).filter((value) => value === 1).length;

/** A free +1 of a species is given, or taken back. Null where all have been given. */
export function withFree(
  bonus: AbilityBonuses,
  ability: Ability,
  count: number,
): AbilityBonuses | null {
  if (bonus[ability] === 1) return { ...bonus, [ability]: 0 };
  return freeSpent(bonus) < count ? { ...bonus, [ability]: 1 } : null;
}

/** Null for more than an improvement gives. */
export function withRaise(plus: AbilityBonuses, ability: Ability, by: number): AsiChoice | null {
  const next = { ...plus, [ability]: by };
  return pointsLeft(next) >= 0 ? { kind: "asi", plus: next } : null;
}

/** One of `count` improvements is chosen anew. */
export const improved = (
  asi: readonly AsiChoice[],
  count: number,
  place: number,
  choice: AsiChoice,
): AsiChoice[] =>
  Array.from({ length: count }, (_, at) => (at === place ? choice : (asi[at] ?? NO_INCREASE)));
