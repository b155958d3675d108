import type { ComponentProps, ReactNode } from "react";
import styles from "./rows.module.css";

/** Around all sections of a page, or those that a piece of it adds. */
export const Sections = ({ children }: { children: ReactNode }) => (
  <div className={styles.sections}>{children}</div>
);

/** Rows between the same edges. */
export const Card = ({ children }: { children: ReactNode }) => (
  <div className={styles.card}>{children}</div>
);

/** A card whose rows are the `li` of a list. */
export const CardList = (list: Omit<ComponentProps<"ul">, "className">) => (
  <ul className={styles.list} {...list} />
);

/** In place of a list that has nothing in it yet. */
export const Empty = ({ children }: { children: ReactNode }) => (
  <p className={styles.empty}>{children}</p>
);

/** Quiet words under a card. */
export const SmallPrint = ({ children }: { children: ReactNode }) => (
  <p className={styles.smallPrint}>{children}</p>
);

/** Names the card below it within a section. */
export const Subtitle = ({ about, children }: { about?: string; children: ReactNode }) => (
  <div className={styles.subtitle}>
    <h3>{children}</h3>
    {about && <p className={styles.smallPrint}>{about}</p>}
  </div>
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
  children?: ReactNode;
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
