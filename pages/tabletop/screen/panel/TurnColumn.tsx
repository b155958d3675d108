import { TurnOrder } from "../../table/fight/TurnOrder";
import styles from "./TurnColumn.module.css";

/** Players have the order of turns in sight all the time, but in a small window. */
export const TurnColumn = () => (
  <aside aria-label="Turn order" data-tour="turn" className={styles.column}>
    <TurnOrder />
  </aside>
);
