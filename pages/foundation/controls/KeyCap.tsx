import type { ReactNode } from "react";
import { isMac } from "../platform";
import styles from "./KeyCap.module.css";

/** The cap of the key that shortcuts begin with. */
export const MOD = isMac ? "⌘" : "Ctrl";

export const ALT = isMac ? "⌥" : "Alt";

export function KeyCap({ children }: { children: ReactNode }) {
  return <kbd className={styles.cap}>{children}</kbd>;
}
