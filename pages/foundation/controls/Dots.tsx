import styles from "./Dots.module.css";

/** Three dots that pulse in turn, in the colour of the text: something is on its way. */
export function Dots() {
  return (
    <span className={styles.dots}>
      <span />
      <span />
      <span />
    </span>
  );
}
