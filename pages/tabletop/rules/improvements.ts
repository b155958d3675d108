// An Ability Score Improvement: two points for scores, or a feat in their place.
import { sumOf } from "./arithmetic";
import type { AsiChoice } from "./choices";
import type { SrdBuilderData, SrdFeat } from "./reference";
import type { AbilityBonuses } from "./vocabulary";

const POINTS = 2;

export const NO_INCREASE: AsiChoice = { kind: "asi", plus: {} };

/** Below 0 for more than an improvement gives. */
export const pointsLeft = (plus: AbilityBonuses): number => POINTS - sumOf(Object.values(plus));

const ITSELF = "ability-score-improvement";
/** Those that somebody gets in another way. */
const OTHER_TYPES = ["origin", "epic-boon", "fighting-style"];

export const improvementFeats = ({ feats }: SrdBuilderData): SrdFeat[] =>
  feats.filter(({ id, type }) => id !== ITSELF && !OTHER_TYPES.includes(type));
