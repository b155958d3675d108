import type { ReactNode } from "react";
import styles from "./FoldOut.module.css";

/** What is not needed every time. */
export const FoldOut = ({ title, children }: { title: ReactNode; children: ReactNode }) => (
  <details className={styles.fold}>
    <summary>{title}</summary>
    {children}
  </details>
);
