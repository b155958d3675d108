import styles from "./Dot.module.css";

export type Proficiency = 0 | 1 | 2;

/** How well somebody does a thing: as everybody, proficient, or as an expert. */
export const Dot = ({ level }: { level: Proficiency }) => (
  <i aria-hidden="true" className={styles.dot} data-level={level} />
);
