import styles from "../listTab.module.css";
import { LootItems } from "./LootItems";
import { Purse } from "./Purse";

/** The coins and things that belong to all of the party. */
export const LootTab = () => (
  <div tabIndex={-1} className={styles.tab}>
    <Purse />
    <LootItems />
  </div>
);
