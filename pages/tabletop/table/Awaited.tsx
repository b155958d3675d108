import { type CfContextValue, useCf } from "../basics/cf";
import { isMyTurn, unrolledOf } from "../basics/turns";
import styles from "./Awaited.module.css";

function awaitedOf(cf: CfContextValue): string {
  const { t, isGm, asPlayer } = cf;
  if (isGm) return t.pending.length > 0 && !asPlayer ? "Damage waiting for you" : "";
  if (t.campaign.live.paused) return "The table is paused";
  if (unrolledOf(cf).length > 0) return "Roll for initiative!";
  return isMyTurn(cf) ? `Your turn · Round ${t.combat?.round}` : "";
}

/** What the table waits for, where a window lies over it. */
export const Awaited = () => (
  <p role="status" className={styles.awaited}>
    {useCf(awaitedOf)}
  </p>
);
