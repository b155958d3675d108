import { type MouseEvent, type PointerEvent, useMemo, useState } from "react";
import { useRowKeys } from "../../../foundation/rowKeys";
import { useAfterChange } from "../../../foundation/useAfterChange";
import { useConstellation, useHere, useOpenNebulaId } from "../../basics/here";
import { rowKey } from "../../basics/nebulas/order";
import { can } from "../../basics/rights";
import { NebulaMenu } from "../notify/NebulaMenu";
import { useRowsGlide } from "../order/useRowsGlide";
import { useSidebarDrag } from "../order/useSidebarDrag";
import { useSidebarRows } from "../order/useSidebarRows";
import { useLivelyNebulas } from "../voice/people";
import { CategoryHead } from "./CategoryHead";
import { useFolding } from "./folding";
import { type MenuPress, NebulaRow } from "./NebulaRow";
import styles from "./SidebarList.module.css";
import { sectionsOf } from "./sections";

/** The nebulas in their categories, in the order that the constellation keeps them in. */
export function SidebarList() {
  const { constellationId } = useHere();
  const nebulas = useConstellation((detail) => detail.nebulas);
  const me = useConstellation((detail) => detail.me);
  const openId = useOpenNebulaId();
  const lively = useLivelyNebulas();
  const [folded, onFold] = useFolding(constellationId);
  const [menu, setMenu] = useState<MenuPress | null>(null);

  const { rows, saveRows } = useSidebarRows();
  const mayArrange = can({ me }, "manageNebulas");
  const { listRef, drag, onPointerDown, takeClick } = useSidebarDrag({
    enabled: mayArrange,
    rows,
    onCommit: saveRows,
  });
  useRowsGlide(listRef, rows);

  const sections = useMemo(
    () => sectionsOf(rows, { nebulas, me, folded, openId, lively }),
    [rows, nebulas, me, folded, openId, lively],
  );
  const ids = sections.flatMap(({ categoryId, shown }) => [
    ...(categoryId ? [rowKey({ kind: "cat", id: categoryId })] : []),
    ...shown.map((id) => rowKey({ kind: "neb", id })),
  ]);
  const { tabStop, keys } = useRowKeys({
    mark: "data-row",
    ids,
    openId: openId ? rowKey({ kind: "neb", id: openId }) : null,
  });

  // Not the row that was pressed: it would slip away under the second press of two.
  useAfterChange(openId, () => {
    const row = listRef.current?.querySelector("[aria-current]:not(:focus)");
    row?.scrollIntoView({ block: "nearest" });
  });

  const byPointer = {
    onPointerDown(event: PointerEvent): void {
      const head = (event.target as Element).closest("[data-row] > button")?.parentElement;
      const row = rows.find((each) => rowKey(each) === head?.dataset.row);
      if (row) onPointerDown(event, row);
    },
    onClickCapture(event: MouseEvent): void {
      if (takeClick()) event.stopPropagation();
    },
  };

  /** How far a row is lifted, if it is. */
  const liftOf = (key: string) => (drag?.key === key ? drag.dy : undefined);

  return (
    <>
      <div ref={listRef} className={styles.list} data-dragging={drag !== null} {...byPointer}>
        <div {...keys}>
          {sections.map(({ categoryId, hint, shown }) => (
            <section key={categoryId ?? "none"}>
              {categoryId && (
                <CategoryHead
                  id={categoryId}
                  {...{ hint, tabStop, onFold }}
                  lift={liftOf(rowKey({ kind: "cat", id: categoryId }))}
                />
              )}
              <ul className={styles.rows}>
                {shown.map((id) => (
                  <NebulaRow
                    key={id}
                    id={id}
                    isOpen={id === openId}
                    {...{ mayArrange, tabStop }}
                    lift={liftOf(rowKey({ kind: "neb", id }))}
                    onMenu={setMenu}
                  />
                ))}
              </ul>
            </section>
          ))}
        </div>
        {nebulas.length === 0 && <p className={styles.none}>No nebulas yet.</p>}
        {drag?.lineTop != null && (
          <div className={styles.dropLine} style={{ translate: `0 ${drag.lineTop}px` }} />
        )}
      </div>
      {menu && <NebulaMenu {...menu} onClose={() => setMenu(null)} />}
    </>
  );
}
