/*
 * Frames content as a titled section; useId gives each card its own heading id, so that several on
 * one page are each labelled by their own title.
 */
import { type ReactNode, useId } from "react";
import styles from "./GmScreenPanel.module.css";

interface Props {
  title: string;
  /** Beside the title. */
  aside?: string;
  children: ReactNode;
}

export function Card({ title, aside, children }: Props) {
  const titleId = useId();
  return (
    <section aria-labelledby={titleId} className={styles.card}>
      <header>
        <h2 id={titleId}>{title}</h2>
        {aside && <p>{aside}</p>}
      </header>
      {children}
    </section>
  );
}
