import type { ReactNode } from "react";
import styles from "./Banner.module.css";

interface Props {
  /** "warn" for what holds people up, "secret" for what some alone may know, or what is about one. */
  tone?: "warn" | "secret";
  title: ReactNode;
  line?: ReactNode;
  /** A button. */
  children?: ReactNode;
}

/** A line over the map for as long as something holds there. */
export const Banner = ({ tone, title, line, children }: Props) => (
  <div role="status" className={styles.banner} data-tone={tone}>
    <p>
      <strong>{title}</strong>
      {line && <span>{line}</span>}
    </p>
    {children}
  </div>
);
