import styles from "./Loading.module.css";

/** Until what a page loads by itself is there. */
export const Loading = () => <p className={styles.loading}>Loading…</p>;
