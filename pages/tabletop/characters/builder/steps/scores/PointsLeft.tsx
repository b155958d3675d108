/*
 * Shows how much of the point-buy budget is left, worked out afresh from the scores.
 */
import { POINT_BUY_BUDGET, pointBuySpent } from "../../../../rules/abilityScores";
import type { AbilityScores } from "../../../../rules/vocabulary";
import look from "../../parts/look.module.css";

/**
 * If pointBuySpent gives no sum, nothing counts as spent and the full budget shows.
 */
export const PointsLeft = ({ points }: { points: AbilityScores }) => (
  <p role="status" className={look.box}>
    <span>
      <strong>{POINT_BUY_BUDGET - (pointBuySpent(Object.values(points)) ?? 0)}</strong>
      {` of ${POINT_BUY_BUDGET} points left · scores from 8 to 15`}
    </span>
  </p>
);
