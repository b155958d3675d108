/*
 * Sums up in a pill how the player keeps up, by looking its status up in a table of looks and
 * words. An error overrides the status. Only a click with Alt does something: it toggles the
 * player's details.
 */
import type { WatchInfo } from "../player/steering";
import styles from "./StatusPill.module.css";
import { toggleDetails, useStage } from "./stageState";

type Look = "quiet" | "good" | "waiting";

/**
 * Shared by catching and blocked; OverVideo tells the blocked viewer what to do.
 */
const CATCHING_UP: [Look, string] = ["waiting", "Catching up…"];

/** The look, the words, and fewer words where there is no room. */
const STATUSES: Record<
  WatchInfo["status"] | "problem",
  [look: Look, long: string, short?: string]
> = {
  problem: ["quiet", "Problem"],
  ended: ["quiet", "Ended"],
  paused: ["quiet", "Paused for everyone", "Paused"],
  sync: ["good", "Everyone in sync", "In sync"],
  catching: CATCHING_UP,
  blocked: CATCHING_UP,
};

/** How the player does. */
export function StatusPill() {
  const status = useStage(({ info }) => (info.error === null ? info.status : "problem"));
  // Entries without a short form use the long one, as Ended does.
  const [look, long, short = long] = STATUSES[status];
  const hasDot = status !== "problem" && status !== "ended";
  return (
    <button
      type="button"
      title="Alt-click for player details"
      className={`${styles.pill} ${styles[look]}`}
      onClick={({ altKey }) => {
        if (altKey) toggleDetails();
      }}
    >
      {hasDot && <i />}
      <span className={styles.long}>{long}</span>
      <span className={styles.short}>{short}</span>
    </button>
  );
}
