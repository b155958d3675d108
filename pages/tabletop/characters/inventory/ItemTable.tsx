import { useDeferredValue } from "react";
import { keyed } from "../../basics/sheets/entries";
import { useSheet } from "../../basics/sheets/useSheetEditor";
import { ATTUNEMENT_MAX } from "../../rules/items";
import { attunedCount, type ItemStep } from "./carrying";
import { ItemRow } from "./ItemRow";
import styles from "./ItemTable.module.css";

/** As many as fit into a window. The others follow at once. */
const FIRST_ROWS = 12;

interface Props {
  characterId: string;
  canEdit: boolean;
  onStep: (step: ItemStep) => void;
}

export function ItemTable({ characterId, canEdit, onStep }: Props) {
  const items = useSheet(characterId, (sheet) => sheet.inventory);
  const isWhole = useDeferredValue(true, false);
  const mayAttune = attunedCount(items) < ATTUNEMENT_MAX;
  if (items.length === 0) return <p className={styles.empty}>Nothing carried yet.</p>;
  return (
    <table className={styles.table}>
      <thead>
        <tr>
          <th>Equipped</th>
          <th>Item</th>
          <th>What it does</th>
          <th>Weight</th>
          {canEdit && <th aria-label="Remove" />}
        </tr>
      </thead>
      <tbody>
        {keyed(isWhole ? items : items.slice(0, FIRST_ROWS)).map(([key, item]) => (
          <ItemRow
            key={key}
            characterId={characterId}
            itemKey={key}
            item={item}
            canEdit={canEdit}
            mayAttune={mayAttune}
            onStep={onStep}
          />
        ))}
      </tbody>
    </table>
  );
}
