import styles from "./DieFace.module.css";
import type { Luck } from "./rolls";

interface Props {
  value: number;
  /** In pixels. */
  size?: number;
  luck?: Luck;
}

/** A die with twenty sides, seen from above. Only a picture: what stands beside it says the same. */
export const DieFace = ({ value, size = 44, luck }: Props) => (
  <svg
    className={styles.die}
    data-luck={luck}
    width={size}
    height={size}
    viewBox="0 0 72 72"
    aria-hidden="true"
  >
    <path d="M36 3 65 19.5v33L36 69 7 52.5v-33Z" />
    <path className={styles.light} d="M36 3 7 19.5 36 13 65 19.5ZM36 13 59 51H13Z" />
    <path className={styles.shade} d="M7 52.5 13 51H59L65 52.5 36 69Z" />
    <text
      x="36"
      y="38"
      fontSize={(Math.round(0.4 * size) * 72) / size}
      textLength={String(value).length > 3 ? 52 : undefined}
      lengthAdjust="spacingAndGlyphs"
    >
      {value}
    </text>
  </svg>
);
