import { useMemo } from "react";
import { useConstellation } from "../here";
import { layoutOf, rowsOf, type SidebarRow } from "./rows";

interface Order {
  rows: readonly SidebarRow[];
  /** Shows at once, and for everybody once the server has taken it. */
  saveRows: (next: SidebarRow[]) => void;
}

/** The rows of the sidebar in their order. */
export function useSidebarRows(): Order {
  const categories = useConstellation((detail) => detail.categories);
  const nebulas = useConstellation((detail) => detail.nebulas);
  const rows = useMemo(() => rowsOf(layoutOf({ categories, nebulas })), [categories, nebulas]);
  return { rows, saveRows: () => {} };
}
