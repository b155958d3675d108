// Which of a chat's items are drawn. However many are loaded, the page holds a few hundred rows at
// most, and gains only a few in one frame.
import { WINDOW } from "../../basics/limits";
import type { ListItem } from "./items";

/** The first that are drawn of a chat. Where they leave room, more follow before the paint. */
const OPENING_ROWS = 16;
/** Enough to fill a screen. */
const FIRST_ROWS = 30;
/** Few enough to fit into a frame. */
const SLICE = 8;
/** While there is no hurry. Few enough to share a frame with scrolling and a collection of garbage. */
export const THIN_SLICE = 4;
/** Dropping a top row moves all others, which are then painted anew: so these go together. */
const SPARE_ROWS = 30;
const ROWS_MAX = 2 * WINDOW;
/** Drawn above a message that is jumped to, so that it can stand in the middle. */
const ROWS_ABOVE = 20;

export interface RowWindow {
  items: readonly ListItem[];
  /** The number of the first item. It sinks as older ones come, so that drawn items keep theirs. */
  firstNumber: number;
  /** The first item of the window. */
  start: number;
  /** The first item that is drawn so far. It works its way back to `start`, slice by slice. */
  drawnFrom: number;
  /** Past the last item that is drawn: the end of the list, unless the reader is far from it. */
  drawnTo: number;
}

const back = (from: number, count: number) => Math.max(0, from - count);

export const reachesEnd = ({ items, drawnTo }: RowWindow) => drawnTo === items.length;

export const newestOf = (items: readonly ListItem[]): RowWindow => ({
  items,
  firstNumber: 0,
  start: back(items.length, WINDOW),
  drawnFrom: back(items.length, OPENING_ROWS),
  drawnTo: items.length,
});

/** Where the first drawn row that is still there has got to, and by how many places. */
function placeAmong(items: readonly ListItem[], { items: old, drawnFrom }: RowWindow) {
  for (const [index, { key }] of old.slice(drawnFrom, drawnFrom + FIRST_ROWS).entries()) {
    const place = items.findLastIndex((item) => item.key === key);
    if (place >= 0) return { place, moved: place - drawnFrom - index };
  }
  return null;
}

/** The window slides along with a list that follows its bottom, and stays with a reader further up. */
export function withItems(old: RowWindow, items: ListItem[], following: boolean): RowWindow {
  const found = placeAmong(items, old);
  if (!found) return newestOf(items);
  const { place, moved } = found;
  const firstNumber = old.firstNumber - moved;
  const oldStart = back(place, old.drawnFrom - old.start);
  const drawn = old.drawnTo - old.drawnFrom;

  if (!following) {
    const drawnTo = Math.min(items.length, place + (reachesEnd(old) ? ROWS_MAX : drawn));
    // The first rows of an older page are drawn whether or not the reader scrolls on.
    const start = old.drawnFrom === 0 ? back(oldStart, SLICE) : oldStart;
    return { items, firstNumber, start, drawnFrom: place, drawnTo };
  }

  const usualStart = back(items.length, WINDOW);
  const start = usualStart - oldStart > SPARE_ROWS ? usualStart : Math.min(usualStart, oldStart);
  const isFlood = items.length - place - drawn > FIRST_ROWS;
  const drawnFrom = isFlood ? items.length - FIRST_ROWS : Math.max(start, place);
  return { items, firstNumber, start, drawnFrom, drawnTo: items.length };
}

export function withSliceAbove(window: RowWindow, slice = SLICE): RowWindow {
  const drawnFrom = Math.max(window.start, window.drawnFrom - slice);
  return { ...window, drawnFrom, drawnTo: Math.min(window.drawnTo, drawnFrom + ROWS_MAX) };
}

export function withSliceBelow(old: RowWindow, slice = SLICE): RowWindow {
  const drawnTo = Math.min(old.items.length, old.drawnTo + slice);
  const drawnFrom = Math.max(old.drawnFrom, drawnTo - ROWS_MAX);
  return { ...old, start: drawnFrom, drawnFrom, drawnTo };
}

export const widenedBy = (window: RowWindow, count: number, slice = SLICE): RowWindow =>
  withSliceAbove({ ...window, start: back(window.start, count) }, slice);

/** With this item drawn, and nothing left to draw that would disturb the way to it. */
export function around(old: RowWindow, index: number): RowWindow {
  const above = back(index, ROWS_ABOVE);
  const earliest = back(old.drawnTo, ROWS_MAX);
  const isNear = above >= earliest && index < old.drawnTo;
  const start = isNear ? Math.max(earliest, Math.min(old.start, above)) : above;
  const drawnTo = isNear ? old.drawnTo : Math.min(old.items.length, index + FIRST_ROWS);
  return { ...old, start, drawnFrom: start, drawnTo };
}

/** From far away there is nothing to scroll through: the newest rows take the place of the drawn. */
export const atLatest = (window: RowWindow): RowWindow =>
  reachesEnd(window) && window.drawnTo - window.start <= ROWS_MAX
    ? window
    : { ...newestOf(window.items), firstNumber: window.firstNumber };
