import type { CSSProperties } from "react";
import type { Glow } from "../../../bridge/records/SocialState";
import { glowDetail, glowLabel } from "./glow";
import styles from "./marks.module.css";
import { firstWord } from "./names";
import { GLOW_MAX } from "./social";

interface Props {
  glow: Glow;
  name: string;
  /** "12-day glow" in place of "12", where there is room. */
  spelledOut?: boolean;
}

/** A firefly and the days of the streak, after a friend's name. The higher the level, the wider it shines. */
export function GlowMark({ glow, name, spelledOut }: Props) {
  const label = glowLabel(glow);
  const detail = glowDetail(glow, firstWord(name));
  return (
    <span
      role="img"
      aria-label={glow.litToday ? `${label}, lit today` : label}
      title={`${label} with ${name}. ${detail}`}
      className={styles.glow}
      data-lit={glow.litToday || undefined}
      data-bright={glow.level >= GLOW_MAX || undefined}
      style={{ "--level": Math.min(glow.level, GLOW_MAX) } as CSSProperties}
    >
      <svg viewBox="0 0 16 16" width={14} height={14} aria-hidden="true">
        <circle className={styles.body} cx="8" cy="10.6" r="4.2" />
        <g className={styles.wings}>
          <ellipse cx="4.1" cy="6.6" rx="3.9" ry="1.8" transform="rotate(-24 4.1 6.6)" />
          <ellipse cx="11.9" cy="6.6" rx="3.9" ry="1.8" transform="rotate(24 11.9 6.6)" />
        </g>
        <circle className={styles.head} cx="8" cy="3.9" r="2.1" />
      </svg>
      {spelledOut ? label : glow.days}
    </span>
  );
}
