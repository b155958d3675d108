import type { ReactNode } from "react";
import styles from "./Badge.module.css";

/** A count on the accent. `label` is read out in its place. */
export function Badge({ label, children }: { label?: string; children: ReactNode }) {
  const named = label ? { role: "img", "aria-label": label } : {};
  return (
    <span className={styles.badge} {...named}>
      {children}
    </span>
  );
}
