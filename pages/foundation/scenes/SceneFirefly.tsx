import styles from "./Art.module.css";

export interface Light {
  x: number;
  y: number;
  /** The radius of its glow. */
  r: number;
  /** One of three beats, so that the fireflies of a picture don't move as one. */
  variant?: 1 | 2 | 3;
  faint?: boolean;
}

const SMALLEST_CORE = 1.6;
/** Those further off are only a light. */
const BODY_FROM_RADIUS = 18;
const MIDDLE = 85;

/** Drawn around a light of radius 5 at the origin, flying to the right. */
const body = (
  <>
    <path className={styles.wing} d="M5-3C2-8 1-15 5-16c4-1 4 7 0 13z" />
    <ellipse className={styles.coat} cx="5.4" cy="-1.2" rx="3.4" ry="3.1" />
    <path className={styles.feelers} d="M10-6q-.4-3.4 1.2-5M12-5.6q1.2-2.8 3.8-3" />
    <circle className={styles.face} cx="10.4" cy="-2.8" r="3.6" />
    <circle className={styles.eye} cx="11.6" cy="-3.2" r=".8" />
    <path className={styles.wing} d="M5-3C0-4-6-9-4-12.5-1.5-16 4-9 5-3z" />
  </>
);

/** `glow` is the id of the picture's own gradient. Each firefly faces the middle of the picture. */
export function SceneFirefly({ x, y, r, glow, variant = 1, faint }: Light & { glow: string }) {
  const core = Math.max(SMALLEST_CORE, r / 5);
  const size = core / 5;
  const viewBox = `${-r} ${-r} ${2 * r} ${2 * r}`;
  // In percent of the picture's 170 by 150.
  const place = { left: `${(x - r) / 1.7}%`, top: `${(y - r) / 1.5}%`, width: `${(2 * r) / 1.7}%` };
  return (
    <div
      className={styles.firefly}
      data-variant={variant}
      style={{ ...place, opacity: faint ? 0.55 : undefined }}
    >
      <svg className={styles.light} viewBox={viewBox} aria-hidden="true">
        <circle r={r} fill={`url(#${glow})`} />
      </svg>
      <svg viewBox={viewBox} aria-hidden="true">
        {r >= BODY_FROM_RADIUS && (
          <g transform={`scale(${x > MIDDLE ? -size : size} ${size})`}>{body}</g>
        )}
        <circle className={styles.core} r={core} />
      </svg>
    </div>
  );
}
