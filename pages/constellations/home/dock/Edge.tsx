import { useInboxCounts } from "../../basics/inbox";
import { useCards } from "../../basics/lists";
import styles from "./Edge.module.css";
import { hintOf } from "./hint";
import { Mark } from "./Mark";
import { lowerSoon, raise } from "./raising";

/** The pointer raises the dock here. Whoever drags or selects something is only passing. */
export function Edge({ isBare }: { isBare: boolean }) {
  return (
    <div
      aria-hidden="true"
      className={styles.edge}
      title="Your constellations and pinned nebulas"
      onPointerMove={({ buttons }) => buttons === 0 && raise()}
      onPointerLeave={lowerSoon}
    >
      {isBare && <Hint />}
    </div>
  );
}

/** All that the dock shows while it is down. */
function Hint() {
  const waiting = useInboxCounts(({ all }) => all);
  const hint = useCards((cards) => hintOf(cards, waiting));
  const isMention = hint === "@" || waiting > 0;
  return (
    <span className={styles.hint}>
      {hint && <Mark look={isMention ? "mention" : "unread"}>{hint}</Mark>}
    </span>
  );
}
