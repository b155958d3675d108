import { useMemo } from "react";
import { detailOf } from "../../basics/details";
import { useConstellation, useHere } from "../../basics/here";
import type { Rows, SidebarRow } from "../../basics/nebulas/order";
import { saveRows, shownRows, useKeptHeads } from "./saveRows";

interface Order {
  rows: Rows;
  /** Shows at once, and for everybody once the server has taken it. */
  saveRows: (next: Rows, moved: SidebarRow) => void;
}

/** The rows of the sidebar in their order. */
export function useSidebarRows(): Order {
  const { constellationId, opened } = useHere();
  const categories = useConstellation((detail) => detail.categories);
  const nebulas = useConstellation((detail) => detail.nebulas);
  const kept = useKeptHeads();
  const rows = useMemo(() => shownRows({ categories, nebulas }, kept), [categories, nebulas, kept]);
  return {
    rows,
    saveRows: (next, moved) => void saveRows(detailOf(constellationId) ?? opened, next, moved),
  };
}
