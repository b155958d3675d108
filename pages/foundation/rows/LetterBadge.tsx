import type { ReactNode } from "react";
import styles from "./LetterBadge.module.css";

interface Props {
  color: string;
  ink: string;
  /** A few letters, or a mark. */
  children: ReactNode;
}

/** As the picture of an `Item`, whose name is read out in its place. */
export const LetterBadge = ({ color, ink, children }: Props) => (
  <span aria-hidden="true" className={styles.badge} style={{ background: color, color: ink }}>
    {children}
  </span>
);
