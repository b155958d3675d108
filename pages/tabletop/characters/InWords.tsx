import type { ReactNode } from "react";
import styles from "./InWords.module.css";

interface Props {
  /** For a screen reader. */
  name: string;
  children: ReactNode;
}

/**
 * What a button is called, where it shows only signs and numbers. Each of those stands in an element of its
 * own: journeys take bare text for a part of the name.
 */
export const InWords = ({ name, children }: Props) => (
  <>
    <span className={styles.name}>{name}</span>
    <span aria-hidden="true" className={styles.shown}>
      {children}
    </span>
  </>
);
