import { useMemo, useState } from "react";
import { useConstellation } from "../../basics/here";
import { rowKey } from "../../basics/nebulas/order";
import { settingsRows } from "./arranging";
import { GroupHead } from "./GroupHead";
import styles from "./NebulaList.module.css";
import { NebulaRow } from "./NebulaRow";
import { LOOSE_KEY, useNebulaMoves } from "./useNebulaMoves";

/** All nebulas under the heads of their categories. One list, so that what moves keeps its state and the focus. */
export function NebulaList({ mayEdit }: { mayEdit: boolean }) {
  const categories = useConstellation((detail) => detail.categories);
  const nebulas = useConstellation((detail) => detail.nebulas);
  const rows = useMemo(() => settingsRows({ categories, nebulas }), [categories, nebulas]);
  const { dragged, target, list } = useNebulaMoves(rows);
  const [editedId, setEditedId] = useState<string | null>(null);
  const isNebula = (place: number) => rows[place]?.kind === "neb";

  return (
    <ul className={styles.list} aria-label="Nebulas" tabIndex={-1} {...(mayEdit && list)}>
      {(mayEdit || isNebula(0)) && (
        <GroupHead
          categoryId={null}
          mayEdit={mayEdit}
          isEmpty={!isNebula(0)}
          isTarget={target === LOOSE_KEY}
        />
      )}
      {rows.map((row, place) => {
        const key = rowKey(row);
        const isTarget = target === key;
        return row.kind === "cat" ? (
          <GroupHead
            key={key}
            categoryId={row.id}
            isEmpty={!isNebula(place + 1)}
            {...{ mayEdit, isTarget }}
          />
        ) : (
          <NebulaRow
            key={key}
            id={row.id}
            isDragged={dragged === key}
            isEdited={editedId === row.id}
            onEdit={setEditedId}
            {...{ mayEdit, isTarget }}
          />
        );
      })}
    </ul>
  );
}
