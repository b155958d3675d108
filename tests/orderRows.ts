// The order of a constellation's nebulas, written as a line.
import { expect } from "vitest";
import type { Rows, SidebarRow } from "../pages/constellations/basics/nebulas/order";

/** "ab Cc D" is two loose nebulas, a category with one and an empty one. */
export function rowsFrom(text: string): SidebarRow[] {
  let categoryId: string | null = null;
  return [...text.replaceAll(" ", "")].map((id) => {
    if (id === id.toLowerCase()) return { kind: "neb", id, categoryId };
    categoryId = id;
    return { kind: "cat", id };
  });
}

/** Each nebula has to know its category too. */
export function textOf(rows: Rows): string {
  const text = rows.map(({ kind, id }) => (kind === "cat" ? ` ${id}` : id)).join("");
  expect(rows).toEqual(rowsFrom(text));
  return text;
}

export const ROWS = rowsFrom("ab Ccd De");
