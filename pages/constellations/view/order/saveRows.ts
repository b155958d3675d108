import { sessionStore } from "../../../foundation/answers/session";
import { api } from "../../basics/client";
import { showChange } from "../../basics/detailChanges";
import type { Detail } from "../../basics/details";
import {
  inOrder,
  layoutFromRows,
  layoutOf,
  type Ordered,
  placeAsIn,
  type Rows,
  rowsOf,
  type SidebarRow,
} from "../../basics/nebulas/order";

/** The categories whose rows stay until the server has answered, though I may have emptied them. */
export const useKeptHeads = sessionStore((): ReadonlySet<string> => new Set());

/** As the sidebar shows them. */
export const shownRows = (detail: Ordered, kept = useKeptHeads.getState()) =>
  rowsOf(layoutOf(detail), kept);

/**
 * Shows a new order at once, and for everybody once the server has taken it. Only what has been moved
 * counts: so neither a refusal nor the move of somebody else takes back another.
 */
export async function saveRows(detail: Detail, next: Rows, moved: SidebarRow): Promise<void> {
  const kept = new Set(next.flatMap(({ kind, id }) => (kind === "cat" ? id : [])));
  useKeptHeads.setState(kept, true);
  await showChange(
    detail.id,
    (old) => {
      const rows = placeAsIn(next, moved, shownRows(old, kept));
      return inOrder(old, layoutFromRows(rows, layoutOf(old)));
    },
    (newest) => api.layout(detail.id, layoutOf(newest.detail ?? detail)),
  );
  if (useKeptHeads.getState() === kept) useKeptHeads.setState(new Set(), true);
}
