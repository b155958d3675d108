// The items of all sections are counted through; the keyboard moves by that flat index.
import type { EmojiInfo, EmojiSection } from "../data";

export const COLUMNS = 8;

export interface Spots {
  /** By flat index. */
  spots: { info: EmojiInfo; section: number; position: number }[];
  /** The flat index of each section's first item. */
  starts: number[];
}

export function buildSpots(sections: EmojiSection[]): Spots {
  const built: Spots = { spots: [], starts: [] };
  for (const [section, { emoji }] of sections.entries()) {
    built.starts.push(built.spots.length);
    built.spots.push(...emoji.map((info, position) => ({ info, section, position })));
  }
  return built;
}

const rowOf = (position: number) => Math.floor(position / COLUMNS);

/** Where a key leads: to an item, up to the search field, or nowhere if it is none of the grid's. */
export function moveFrom(
  { spots, starts }: Spots,
  index: number,
  key: string,
): number | "search" | undefined {
  const spot = spots[index];
  if (!spot) return;
  const { section, position } = spot;
  const column = position % COLUMNS;
  const last = spots.length - 1;
  const lastOf = (each: number) => (starts[each + 1] ?? spots.length) - 1;

  switch (key) {
    case "ArrowLeft":
      return Math.max(index - 1, 0);
    case "ArrowRight":
      return Math.min(index + 1, last);
    case "Home":
      return 0;
    case "End":
      return last;
    case "ArrowDown": {
      const end = lastOf(section);
      if (rowOf(position + end - index) > rowOf(position)) return Math.min(index + COLUMNS, end);
      return end === last ? index : Math.min(end + 1 + column, lastOf(section + 1));
    }
    case "ArrowUp": {
      if (position >= COLUMNS) return index - COLUMNS;
      const end = index - position - 1;
      const above = spots[end];
      return above ? Math.min(end - (above.position % COLUMNS) + column, end) : "search";
    }
  }
}
