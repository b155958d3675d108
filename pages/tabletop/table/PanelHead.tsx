import type { ReactNode } from "react";
import styles from "./PanelHead.module.css";

interface Props {
  title: string;
  /** What one does there first. */
  children?: ReactNode;
}

/** Names a panel beside the map, or a part of one. */
export const PanelHead = ({ title, children }: Props) => (
  <header className={styles.head}>
    <h2>{title}</h2>
    {children}
  </header>
);
