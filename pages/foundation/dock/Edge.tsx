import type { CSSProperties, ReactNode } from "react";
import styles from "./Edge.module.css";
import type { Raising } from "./raising";

interface Props {
  raising: Raising;
  title: string;
  /** In pixels: no more than what lies below leaves free. */
  height: number;
  /** What glows there while the dock is down, with what it tells. */
  hint: ReactNode;
  /** The colour of the page's foot, where that is not paper. */
  ground?: string;
}

/** The pointer raises the dock here. Whoever drags or selects something is only passing. */
export const Edge = ({ raising, title, height, hint, ground }: Props) => (
  <div
    aria-hidden="true"
    className={styles.edge}
    title={title}
    style={{ height, "--ground": ground } as CSSProperties}
    onPointerMove={({ buttons }) => buttons === 0 && raising.raise()}
    onPointerLeave={raising.lowerSoon}
  >
    {hint && <span className={styles.hint}>{hint}</span>}
  </div>
);
