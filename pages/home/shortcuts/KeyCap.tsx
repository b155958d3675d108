import { isMac } from "../../foundation/platform";
import styles from "./KeyCap.module.css";

/** The cap of the key that shortcuts begin with. */
export const MOD = isMac ? "⌘" : "Ctrl";

export function KeyCap({ children }: { children: string }) {
  return <kbd className={styles.cap}>{children}</kbd>;
}
