import type { ReactNode } from "react";
import styles from "./NoticeBar.module.css";

interface Props {
  icon: ReactNode;
  /** Bold, on a tint of the accent. */
  important?: boolean;
  /** What it says. */
  children: ReactNode;
  buttons: ReactNode;
}

/**
 * A word of the app over the whole content. Of several side by side only the first shows: the others wait
 * until it has gone.
 */
export function NoticeBar({ icon, important, children, buttons }: Props) {
  return (
    <div role="status" className={`${styles.bar} drag-area`} data-important={important}>
      {icon}
      <p>{children}</p>
      <div className={styles.buttons}>{buttons}</div>
    </div>
  );
}

/** Puts the bar away, beside what it asks for. */
export function AwayButton({ children, onClick }: { children: string; onClick: () => void }) {
  return (
    <button type="button" className={styles.away} onClick={onClick}>
      {children}
    </button>
  );
}
