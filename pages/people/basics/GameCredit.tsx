import styles from "./GameCredit.module.css";

/** Stands wherever covers are shown. */
export const GameCredit = () => (
  <a className={styles.credit} href="https://www.igdb.com" target="_blank" rel="noreferrer">
    Game info by IGDB
  </a>
);
