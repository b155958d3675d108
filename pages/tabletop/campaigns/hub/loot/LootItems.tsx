import { useCf } from "../../../basics/cf";
import hints from "../../../basics/hint.module.css";
import { keyed } from "../../../basics/sheets/entries";
import { Section } from "../../../characters/Section";
import { useHub } from "../hubCopy";
import styles from "./LootItems.module.css";
import { LootRow } from "./LootRow";
import { NewItem } from "./NewItem";

export function LootItems() {
  const isGm = useCf((table) => table.isGm);
  const items = useHub((hub) => hub.loot.items);
  return (
    <Section title="Items">
      {items.length === 0 && <p className={hints.hint}>Nothing to share out yet.</p>}
      <ul aria-label="Items" tabIndex={-1} className={styles.items}>
        {keyed(items).map(([key, item]) => (
          <LootRow key={key} item={item} isGm={isGm} />
        ))}
      </ul>
      {isGm && <NewItem />}
    </Section>
  );
}
