import type { CSSProperties } from "react";
import { makeStars } from "../../basics/ways/seeds";
import styles from "./StarField.module.css";

/** How long the gold ones take to fade and glow again. Stars that come and twinkle together are one layer. */
const CYCLES = ["3.2s", "4s", "2.7s", "4.6s"];
const DELAY_MS = 96;

const STARS = makeStars();

const GROUPS = [true, false].flatMap((gold) =>
  CYCLES.map((cycle, turn) => ({
    style: {
      "--cycle": gold ? cycle : "2.8s",
      animationDelay: `${turn * DELAY_MS}ms`,
    } as CSSProperties,
    gold,
    turn,
    stars: STARS.filter((star) => star.gold === gold && Math.floor(star.delay / DELAY_MS) === turn),
  })),
);

interface Props {
  /** They come from afar. */
  warps: boolean;
  /** They stand still then. */
  covered: boolean;
}

export const StarField = ({ warps, covered }: Props) => (
  <div className={styles.stars} data-warps={warps} data-covered={covered} aria-hidden="true">
    {GROUPS.map(({ style, gold, turn, stars }) => (
      <div key={`${gold} ${turn}`} style={style} data-gold={gold}>
        {stars.map(({ x, y, size }) => (
          <i key={`${x} ${y}`} style={{ left: `${x}%`, top: `${y}%`, width: size, height: size }} />
        ))}
      </div>
    ))}
  </div>
);
