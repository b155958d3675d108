// Where a background raises scores: by two and by one, or by one each.
import type { Ability, AbilityBonuses } from "../../../rules/vocabulary";

export type Raise = 1 | 2;

export const raisedBy = (bonus: AbilityBonuses, raise: Raise): Ability | undefined =>
  (Object.keys(bonus) as Ability[]).find((ability) => bonus[ability] === raise);

export const isEven = (abilities: readonly Ability[], bonus: AbilityBonuses): boolean =>
  abilities.every((ability) => bonus[ability] === 1);

export const evenly = (abilities: readonly Ability[]): AbilityBonuses =>
  Object.fromEntries(abilities.map((ability) => [ability, 1]));

export const twoAndOne = ([first, second]: readonly Ability[]): AbilityBonuses => ({
  ...(first && { [first]: 2 }),
  ...(second && { [second]: 1 }),
});

/** The other raise stays where it is, or makes way. Null where there is no room for both. */
export function place(
  abilities: readonly Ability[],
  bonus: AbilityBonuses,
  raise: Raise,
  at: Ability,
): AbilityBonuses | null {
  const rest: Raise = raise === 2 ? 1 : 2;
  const last = raisedBy(bonus, rest);
  const other = last && last !== at ? last : abilities.find((ability) => ability !== at);
  return other ? { [at]: raise, [other]: rest } : null;
}
