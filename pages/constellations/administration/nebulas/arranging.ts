// How nebulas and categories move in the settings. Nothing moves there before the server has taken it.
import { api, type SidebarLayout } from "../../basics/client";
import { detailOf } from "../../basics/details";
import { useHere } from "../../basics/here";
import {
  layoutFromRows,
  layoutOf,
  type Ordered,
  type Rows,
  rowsOf,
} from "../../basics/nebulas/order";
import { useChanges, useIsBusy } from "../basics/changes";

/** With a row for each category, also for one without nebulas. */
export function settingsRows(detail: Ordered): Rows {
  const layout = layoutOf(detail);
  return rowsOf(layout, new Set(layout.categories));
}

type Move = (rows: Rows) => Rows;

/** The layout after a move. A category that is not known stays with its nebula, unless that is moved. */
export function layoutAfter(detail: Ordered, movedId: string, move: Move): SidebarLayout {
  const { categories, nebulas } = layoutFromRows(move(settingsRows(detail)), layoutOf(detail));
  const homes = new Map(detail.nebulas.map(({ id, categoryId }) => [id, categoryId]));
  const homeOf = (id: string) => (id === movedId ? null : (homes.get(id) ?? null));
  return {
    categories,
    nebulas: nebulas.map(({ id, categoryId }) => ({ id, categoryId: categoryId ?? homeOf(id) })),
  };
}

/** Moves a nebula or a category for everybody. `move` gets the rows as they are when its turn comes. */
export function useArrange(): (movedId: string, move: Move) => Promise<unknown> {
  const { constellationId, opened } = useHere();
  const { run } = useChanges();
  const isBusy = useIsBusy();
  return async (movedId, move) => {
    const rows = settingsRows(detailOf(constellationId) ?? opened);
    // What can't move now may be able to after the changes that are under way.
    if (!isBusy && move(rows) === rows) return;
    await run((newest) => api.layout(constellationId, layoutAfter(newest, movedId, move)));
  };
}
