// Where the rows of the sidebar stand in their list. Each carries its key in `data-row`.
import { type Rows, rowKey, type SidebarRow } from "../../basics/nebulas/order";

export const drawnRows = (list: HTMLElement | null): HTMLElement[] => [
  ...(list?.querySelectorAll<HTMLElement>("[data-row]") ?? []),
];

export const drawnRow = (within: ParentNode, key: string) =>
  within.querySelector<HTMLElement>(`[data-row="${CSS.escape(key)}"]`);

/** Its own place, wherever it is drawn while it is held or slides. */
export function topIn(list: HTMLElement, row: HTMLElement | null): number {
  let top = 0;
  for (let at: Element | null = row; at instanceof HTMLElement && at !== list; ) {
    top += at.offsetTop;
    at = at.offsetParent;
  }
  return top;
}

/** A place for a row, before the one at `index`. */
interface Gap {
  index: number;
  top: number;
}

/** The gap that is nearest to `y`. A category goes only where another begins, or to the end. */
export function gapAt(list: HTMLElement, rows: Rows, held: SidebarRow, y: number): Gap | undefined {
  const drawn = new Map(drawnRows(list).map((element) => [element.dataset.row, element]));
  const isGap = (row: SidebarRow) =>
    rowKey(row) !== rowKey(held) && (held.kind === "neb" || row.kind === "cat");
  const gaps = rows.flatMap((row, index): Gap[] => {
    const element = drawn.get(rowKey(row));
    return element && isGap(row) ? [{ index, top: topIn(list, element) }] : [];
  });
  const last = drawn.get(rows.map(rowKey).at(-1));
  if (last) gaps.push({ index: rows.length, top: topIn(list, last) + last.offsetHeight });
  const distance = ({ top }: Gap) => Math.abs(top - y);
  return gaps.toSorted((one, other) => distance(one) - distance(other))[0];
}
