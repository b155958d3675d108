import { EmojiText } from "../../foundation/emoji/EmojiText";
import { type CfContextValue, useCf } from "../basics/cf";
import { isMyTurn, unrolledOf } from "../basics/turns";
import styles from "./Awaited.module.css";
import { dyingOf } from "./attacks/DyingCard";

function awaitedOf(cf: CfContextValue): string {
  const { t, isGm, asPlayer, me, live, whispering, whisperTo, nameOf } = cf;
  const { paused, spotlight } = t.campaign.live;
  if (whispering) return `Whispering to ${nameOf(whisperTo)}`;
  if (live.whisper?.to === me.id) return `${nameOf(live.whisper.from)} is whispering to you`;
  if (live.notice) return live.notice.text;
  if (isGm) return t.pending.length > 0 && !asPlayer ? "Damage waiting for you" : "";
  if (paused) return "The table is paused";
  if (unrolledOf(cf).length > 0) return "Roll for initiative!";
  if (isMyTurn(cf)) return `Your turn · Round ${t.combat?.round}`;
  const dying = dyingOf(cf);
  if (dying) return `${dying.name} is down`;
  return spotlight === me.id ? "The spotlight is on you" : "";
}

/** What the table waits for, or has for me alone, where a window lies over it. */
export const Awaited = () => (
  <p role="status" className={styles.awaited}>
    <EmojiText text={useCf(awaitedOf)} />
  </p>
);
