/*
 * Draws an encounter's experience as a bar with marks for the thresholds, then the thresholds in
 * words and the verdict as a tag. The bar is hidden from screen readers, since the text below says
 * the same.
 */
import { Tag } from "../../../foundation/controls/Badge";
import type { EncounterRating } from "../../rules/encounters";
import styles from "./Difficulty.module.css";

const TONES = {
  "Nothing yet": "neutral",
  Low: "success",
  Moderate: "warning",
  High: "danger",
  "Beyond high": "danger",
} as const;

/** The experience that waits on the map, against what the party is up to. */
export function Difficulty({ rating: { xp, label, thresholds } }: { rating: EncounterRating }) {
  // The last threshold is the full width and so gets no mark of its own. If it is 100, then 60 XP
  // fills 60% and 150 stops at 100%. The 1 avoids a division by zero where there is no threshold.
  const most = thresholds.at(-1)?.xp || 1;
  const percent = (part: number) => `${Math.min(100, (part / most) * 100)}%`;
  return (
    <div className={styles.difficulty}>
      <div aria-hidden="true" className={styles.bar} data-tone={TONES[label]}>
        <i style={{ width: percent(xp) }} />
        {thresholds.slice(0, -1).map((threshold) => (
          <b key={threshold.label} style={{ left: percent(threshold.xp) }} />
        ))}
      </div>
      <p className={styles.thresholds}>
        {thresholds.map((threshold) => (
          <span key={threshold.label}>{`${threshold.label} ${threshold.xp.toLocaleString()}`}</span>
        ))}
      </p>
      <p>
        <Tag tone={TONES[label]}>{label}</Tag>
        {` ${xp.toLocaleString()} XP of monsters (System Reference Document 5.2 budget)`}
      </p>
    </div>
  );
}
