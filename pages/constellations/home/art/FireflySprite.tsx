import type { CSSProperties } from "react";
import styles from "./FireflySprite.module.css";

const wing = (x: number, y: number, [rx, ry]: [number, number], turn: number) => (
  <ellipse rx={rx} ry={ry} transform={`translate(${x} ${y}) rotate(${turn})`} />
);

interface Props {
  /** In pixels. */
  width: number;
  /** How long its wings take for one beat, in ms. Left out, it glides: nothing of it moves. */
  flap?: number;
}

/** A firefly of the night, on its way to the right. */
export const FireflySprite = ({ width, flap }: Props) => (
  <svg
    className={styles.firefly}
    viewBox="0 0 256 190"
    width={width}
    height={Math.round((width * 190) / 256)}
    data-glides={flap === undefined}
    style={{ "--flap": flap && `${flap}ms` } as CSSProperties}
    aria-hidden="true"
  >
    <g className={styles.left}>
      {wing(80, 62, [66, 24], 22)}
      {wing(118, 128, [19, 42], -25)}
    </g>
    <g className={styles.right}>
      {wing(184, 120, [64, 22], 32)}
      {wing(160, 72, [16, 30], 40)}
    </g>
    <path className={styles.feelers} d="M136 24l-8-18M150 24l12-15" />
    <circle className={styles.head} cx="143" cy="38" r="17" />
    <ellipse className={styles.body} cx="151" cy="74" rx="29" ry="27" />
    <g className={styles.light}>
      <rect x="34" y="112" width="80" height="54" rx="23" />
      <path d="M46 158l-10 26 34-20z" />
    </g>
  </svg>
);
