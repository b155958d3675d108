import type { ReactNode } from "react";
import styles from "./Board.module.css";

interface Props {
  label: string;
  /** As wide as the board. */
  wide?: boolean;
  children: ReactNode;
}

export const Tile = ({ label, wide, children }: Props) => (
  <li className={wide ? styles.wide : styles.tile}>
    <p className={styles.label}>{label}</p>
    {children}
  </li>
);
