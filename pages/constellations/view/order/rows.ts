// The order of the sidebar, as a list of rows: the loose nebulas first, then each category with its own.
import type { Category } from "../../../../bridge/records/constellations/ConstellationDetail";
import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import type { SidebarLayout } from "../../basics/client";

export type SidebarRow =
  { kind: "cat"; id: string } | { kind: "neb"; id: string; categoryId: string | null };

type Rows = readonly SidebarRow[];

/** What the order is made of. */
export interface Ordered {
  categories: readonly Category[];
  nebulas: readonly Nebula[];
}

const byPosition = (one: { position: number }, other: { position: number }) =>
  one.position - other.position;

export function layoutOf({ categories, nebulas }: Ordered): SidebarLayout {
  const categoryIds = categories.toSorted(byPosition).map(({ id }) => id);
  const sorted = nebulas.toSorted(byPosition);
  const isLoose = ({ categoryId }: Nebula) => !categoryId || !categoryIds.includes(categoryId);
  return {
    categories: categoryIds,
    nebulas: [
      ...sorted.filter(isLoose).map(({ id }) => ({ id, categoryId: null })),
      ...categoryIds.flatMap((categoryId) =>
        sorted
          .filter((nebula) => nebula.categoryId === categoryId)
          .map(({ id }) => ({ id, categoryId })),
      ),
    ],
  };
}

/** A category without nebulas has no row. */
export function rowsOf({ categories, nebulas }: SidebarLayout): SidebarRow[] {
  const rowsIn = (categoryId: string | null): SidebarRow[] =>
    nebulas
      .filter((nebula) => nebula.categoryId === categoryId)
      .map(({ id }) => ({ kind: "neb", id, categoryId }));
  const groups = categories.map((id): SidebarRow[] => [{ kind: "cat", id }, ...rowsIn(id)]);
  return [...rowsIn(null), ...groups.filter(({ length }) => length > 1).flat()];
}

/** The nebulas as they stand in the sidebar. */
export function sidebarOrder(detail: Ordered): Nebula[] {
  const byId = new Map(detail.nebulas.map((nebula) => [nebula.id, nebula]));
  return layoutOf(detail).nebulas.flatMap(({ id }) => byId.get(id) ?? []);
}

/** The order that rows stand for. What has no row, such as an empty category, follows as it was `before`. */
export function layoutFromRows(rows: Rows, before: SidebarLayout): SidebarLayout {
  const drawn = rows.flatMap(({ kind, id }) => (kind === "cat" ? id : []));
  const named = new Set(rows.map(({ id }) => id));
  let categoryId: string | null = null;
  const nebulas: SidebarLayout["nebulas"] = [];
  for (const { kind, id } of rows) {
    if (kind === "cat") categoryId = id;
    else nebulas.push({ id, categoryId });
  }
  return {
    categories: [...drawn, ...before.categories.filter((id) => !named.has(id))],
    nebulas: [...nebulas, ...before.nebulas.filter(({ id }) => !named.has(id))],
  };
}
