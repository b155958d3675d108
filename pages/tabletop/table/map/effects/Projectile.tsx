/*
 * Draws an arrow or a flame where its shot begins, and hands the way to the target to the
 * stylesheet as `--way`.
 */
import type { CSSProperties } from "react";
import type { Shot } from "./blows";
import styles from "./Projectile.module.css";

/** One shot in flight. It sets out when it is drawn first. */
export function Projectile({ shot: { kind, from, to } }: { shot: Shot }) {
  const [dx, dy] = [to.x - from.x, to.y - from.y];
  const isArrow = kind === "arrow";
  // The arrow is drawn pointing right and turned by degrees: straight down, with dx 0 and dy 100,
  // gives 90. A flame stays upright.
  const angle = isArrow ? (Math.atan2(dy, dx) * 180) / Math.PI : 0;
  // The cast is needed because `CSSProperties` knows no custom properties.
  const way = { "--way": `${dx}px ${dy}px` } as CSSProperties;
  return (
    <g transform={`translate(${from.x} ${from.y})`}>
      <g className={styles.shot} style={way}>
        {isArrow ? (
          <g transform={`rotate(${angle})`}>
            <rect x={-14} y={-2} width={28} height={4} rx={2} fill="#f3e6da" fillOpacity={0.9} />
            <polygon points="14,-5 22,0 14,5" fill="#ffb347" />
          </g>
        ) : (
          <>
            <ellipse cy={-12} rx={14} ry={28} fill="#ffd08a" fillOpacity={0.85} />
            <ellipse cy={-6} rx={7} ry={16} fill="#fff6c8" />
          </>
        )}
      </g>
    </g>
  );
}
