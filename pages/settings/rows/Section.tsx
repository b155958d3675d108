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

interface Props {
  /** The dialog can be opened at it, by exactly this text. */
  title: string;
  /** Under the title. */
  about?: ReactNode;
  /** Cards, and what stands between them. */
  children: ReactNode;
}

export function Section({ title, about, children }: Props) {
  return (
    <section className={styles.section}>
      <h2 className={styles.title}>{title}</h2>
      {about && <p className={styles.about}>{about}</p>}
      {children}
    </section>
  );
}
