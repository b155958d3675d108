// What a player chooses for the next level.
import { SCORE_MAX } from "../../rules/abilityScores";
import { sumOf } from "../../rules/arithmetic";
import type { AsiChoice } from "../../rules/choices";
import { type LevelUpChoice, levelUpSheet } from "../../rules/levelUp";
import type { SrdBuilderData, SrdFeat } from "../../rules/reference";
import type { CharacterSheet, SheetSpell } from "../../rules/sheet";
import type { Ability, AbilityBonuses, AbilityScores } from "../../rules/vocabulary";

/** For one score, or shared by two. */
const POINTS = 2;

export const firstLevel = ({ classes }: CharacterSheet): number => classes[0]?.level ?? 0;

/** Null for somebody who has reached it already, by another hand or by an answer that was lost. */
export const raisedTo = (
  next: number,
  data: SrdBuilderData,
  sheet: CharacterSheet,
  choice: LevelUpChoice,
): CharacterSheet | null => (firstLevel(sheet) < next ? levelUpSheet(data, sheet, choice) : null);

export const NO_INCREASE: AsiChoice = { kind: "asi", plus: {} };

export const isImproved = (asi: AsiChoice): boolean =>
  asi.kind === "feat" || sumOf(Object.values(asi.plus)) === POINTS;

/** The very same when that can't be. */
export function withPoint(
  plus: AbilityBonuses,
  scores: AbilityScores,
  ability: Ability,
  step: 1 | -1,
): AbilityBonuses {
  const { [ability]: now = 0, ...others } = plus;
  const next = now + step;
  const isFit =
    next >= 0 &&
    sumOf(Object.values(others)) + next <= POINTS &&
    (step < 0 || scores[ability] + next <= SCORE_MAX);
  return isFit ? { ...plus, [ability]: next } : plus;
}

const ASI_FEAT = "ability-score-improvement";
/** Those that somebody gets in another way. */
const OTHER_TYPES = ["origin", "epic-boon", "fighting-style"];

export const featsToPick = ({ feats }: SrdBuilderData): SrdFeat[] =>
  feats.filter(({ id, type }) => id !== ASI_FEAT && !OTHER_TYPES.includes(type));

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
