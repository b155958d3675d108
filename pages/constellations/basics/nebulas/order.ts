// The order of nebulas, as a list of rows: the loose nebulas first, then each category with its own.
import type { Category } from "../../../../bridge/records/constellations/ConstellationDetail";
import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import { isEqual } from "../../../foundation/answers/reuse";
import type { SidebarLayout } from "../client";

export type SidebarRow =
  { kind: "cat"; id: string } | { kind: "neb"; id: string; categoryId: string | null };

export type Rows = readonly SidebarRow[];

/** What a row carries in `data-row`. */
export const rowKey = ({ kind, id }: Pick<SidebarRow, "kind" | "id">) => `${kind}:${id}`;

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

/** The same as `before`, in another order. */
export function inOrder<Known extends Ordered>(
  before: Known,
  { categories, nebulas }: SidebarLayout,
): Known {
  const places = new Map(
    nebulas.map(({ id, categoryId }, position) => [id, { categoryId, position }]),
  );
  return {
    ...before,
    categories: before.categories.map((each) => ({
      ...each,
      position: categories.indexOf(each.id),
    })),
    nebulas: before.nebulas.map((each) => ({ ...each, ...places.get(each.id) })),
  };
}

/** A category without nebulas has no row, unless it is one of `kept`. */
export function rowsOf(
  { categories, nebulas }: SidebarLayout,
  kept: ReadonlySet<string> = new Set(),
): SidebarRow[] {
  const rowsIn = (categoryId: string | null): SidebarRow[] =>
    nebulas
      .filter((nebula) => nebula.categoryId === categoryId)
      .map(({ id }) => ({ kind: "neb", id, categoryId }));
  const groups = categories.map((id): SidebarRow[] => {
    const rows = rowsIn(id);
    return rows.length > 0 || kept.has(id) ? [{ kind: "cat", id }, ...rows] : [];
  });
  return [...rowsIn(null), ...groups.flat()];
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

export const sameRows: (one: Rows, other: Rows) => boolean = isEqual;

const placeOf = (rows: Rows, kind: SidebarRow["kind"], id: string) =>
  rows.findIndex((row) => row.kind === kind && row.id === id);

/** The category that a row heads, or is in. */
const categoryOf = (row: SidebarRow) => (row.kind === "cat" ? row.id : row.categoryId);

/** Each nebula is in the category whose head is the nearest above it. */
function withCategories(rows: Rows): SidebarRow[] {
  let categoryId: string | null = null;
  return rows.map((row) => {
    if (row.kind === "neb") return { ...row, categoryId };
    categoryId = row.id;
    return row;
  });
}

// What can't be moved leaves the rows as they are, the very same list.

/** Puts a nebula before the row at `beforeIndex`; the length of the list means its end. */
export function moveNebula(rows: Rows, nebulaId: string, beforeIndex: number): Rows {
  const from = placeOf(rows, "neb", nebulaId);
  const row = rows[from];
  if (!row) return rows;
  const to = Math.max(0, beforeIndex > from ? beforeIndex - 1 : beforeIndex);
  return withCategories(rows.toSpliced(from, 1).toSpliced(to, 0, row));
}

/** Puts a category, with all that is in it, before another; at the end, for null. */
export function moveCategory(rows: Rows, catId: string, beforeCat: string | null): Rows {
  const moved = rows.filter((row) => categoryOf(row) === catId);
  const others = rows.filter((row) => categoryOf(row) !== catId);
  const to = beforeCat === null ? others.length : placeOf(others, "cat", beforeCat);
  return moved.length > 0 && to >= 0 ? others.toSpliced(to, 0, ...moved) : rows;
}

/** Puts a nebula last in a category, or among the loose ones for null. */
export function moveInto(rows: Rows, nebulaId: string, categoryId: string | null): Rows {
  const first = categoryId === null ? 0 : placeOf(rows, "cat", categoryId) + 1;
  const next = rows.findIndex(({ kind }, place) => kind === "cat" && place >= first);
  return moveNebula(rows, nebulaId, next < 0 ? rows.length : next);
}

/** One place up or down, past the head of a category too. */
export function stepNebula(rows: Rows, nebulaId: string, direction: -1 | 1): Rows {
  const from = placeOf(rows, "neb", nebulaId);
  const to = direction < 0 ? from - 1 : from + 2;
  return from < 0 || to < 0 || to > rows.length ? rows : moveNebula(rows, nebulaId, to);
}

/** One place up or down, with all that is in it. */
export function stepCategory(rows: Rows, catId: string, direction: -1 | 1): Rows {
  const heads = rows.filter(({ kind }) => kind === "cat").map(({ id }) => id);
  const to = heads.indexOf(catId) + (direction < 0 ? -1 : 2);
  return to < 0 || to > heads.length ? rows : moveCategory(rows, catId, heads[to] ?? null);
}

/**
 * Puts one row where it stands in `order`, though others have moved meanwhile: a nebula into its category
 * there, before the first of those below it that is still in that category too.
 */
export function placeAsIn(order: Rows, { kind, id }: SidebarRow, rows: Rows): Rows {
  const below = order.slice(placeOf(order, kind, id));
  const [moved, ...others] = below;
  if (!moved) return rows;
  if (kind === "cat") {
    const next = others.find((row) => row.kind === "cat" && placeOf(rows, "cat", row.id) >= 0);
    return moveCategory(rows, id, next?.id ?? null);
  }
  const isBeside = (row: SidebarRow) => categoryOf(row) === categoryOf(moved);
  const next = others.find((row) => isBeside(row) && rows.some((each) => isEqual(each, row)));
  const end = rows.findLastIndex(isBeside) + 1;
  return moveNebula(rows, id, next ? placeOf(rows, "neb", next.id) : end);
}
