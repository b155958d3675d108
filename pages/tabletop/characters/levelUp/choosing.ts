// What a player chooses for the next level.
import { SCORE_MAX } from "../../rules/abilityScores";
import type { AsiChoice } from "../../rules/choices";
import { pointsLeft } from "../../rules/improvements";
import { type LevelUpChoice, levelUpSheet } from "../../rules/levelUp";
import type { SrdBuilderData, SrdFeat } from "../../rules/reference";
import type { CharacterSheet, SheetSpell } from "../../rules/sheet";
import type { Ability, AbilityBonuses, AbilityScores } from "../../rules/vocabulary";

export const firstLevel = ({ classes }: CharacterSheet): number => classes[0]?.level ?? 0;

/** Null for somebody who has reached it already, by another hand or by an answer that was lost. */
export const raisedTo = (
  next: number,
  data: SrdBuilderData,
  sheet: CharacterSheet,
  choice: LevelUpChoice,
): CharacterSheet | null => (firstLevel(sheet) < next ? levelUpSheet(data, sheet, choice) : null);

export const isImproved = (asi: AsiChoice): boolean =>
  asi.kind === "feat" || pointsLeft(asi.plus) === 0;

/** The very same when that can't be. */
export function withPoint(
  plus: AbilityBonuses,
  scores: AbilityScores,
  ability: Ability,
  step: 1 | -1,
): AbilityBonuses {
  const increase = (plus[ability] ?? 0) + step;
  const next = { ...plus, [ability]: increase };
  const isFit =
    increase >= 0 && pointsLeft(next) >= 0 && (step < 0 || scores[ability] + increase <= SCORE_MAX);
  return isFit ? next : plus;
}

export const usualFeat = (feats: readonly SrdFeat[]): string =>
  feats.find(({ type }) => type === "general")?.id ?? "";

export interface SpellPick {
  slug: string;
  /** Null until all of it is known. */
  spell: SheetSpell | null;
}

export const isPicked = (picks: readonly SpellPick[], slug: string): boolean =>
  picks.some((pick) => pick.slug === slug);

/** Once, and as long as there is room. */
export const withPick = (picks: readonly SpellPick[], slug: string, most: number): SpellPick[] =>
  picks.length < most && !isPicked(picks, slug) ? [...picks, { slug, spell: null }] : [...picks];

export const withoutPick = (picks: readonly SpellPick[], slug: string): SpellPick[] =>
  picks.filter((pick) => pick.slug !== slug);

/** One that was taken back meanwhile stays away, and one that is not to be had goes. */
export const withSpell = (
  picks: readonly SpellPick[],
  slug: string,
  spell: SheetSpell | null,
): SpellPick[] =>
  spell
    ? picks.map((pick) => (pick.slug === slug ? { slug, spell } : pick))
    : picks.filter((pick) => pick.slug !== slug || pick.spell);
