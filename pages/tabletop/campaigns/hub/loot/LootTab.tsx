import { LootItems } from "./LootItems";
import styles from "./LootTab.module.css";
import { Purse } from "./Purse";

/** The coins and things that belong to all of the party. */
export const LootTab = () => (
  <div tabIndex={-1} className={styles.tab}>
    <Purse />
    <LootItems />
  </div>
);
