import type { ReactNode } from "react";
import styles from "./rows.module.css";

/** Around all sections of a page, or those that a piece of it adds. */
export const Sections = ({ children }: { children: ReactNode }) => (
  <div className={styles.sections}>{children}</div>
);

/** Rows between the same edges. */
export const Card = ({ children }: { children: ReactNode }) => (
  <div className={styles.card}>{children}</div>
);

/** Names the card below it within a section. */
export const Subtitle = ({ children }: { children: ReactNode }) => (
  <h3 className={styles.subtitle}>{children}</h3>
);

interface Props {
  /** The dialog can be opened at it, by exactly this text. */
  title: string;
  /** Under the title. */
  about?: ReactNode;
  /** A button beside the title. */
  action?: ReactNode;
  /** What is done in it can't be undone. */
  danger?: boolean;
  /** Cards, and what stands between them. */
  children: ReactNode;
}

export function Section({ title, about, action, danger, children }: Props) {
  return (
    <section className={styles.section}>
      <header className={styles.head}>
        <h2 className={`${styles.title} ${danger ? styles.danger : ""}`}>{title}</h2>
        {action}
      </header>
      {about && <p className={styles.about}>{about}</p>}
      {children}
    </section>
  );
}
