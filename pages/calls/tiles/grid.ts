// How much room the pictures of a call get.

/**
 * One main picture, two beside each other, a big one with the others in a column, a shared screen or a
 * video with everybody beside it, or all alike.
 */
export type CallLayout = "frame" | "side" | "pinned" | "screen" | "watch" | "grid";

/** The size of the panel, all of a voice nebula, or the whole screen. */
export type CallView = "normal" | "large" | "room" | "full";

export interface CallGrid {
  columns: number;
  rows: number;
  /** Of a tile, in pixels. */
  height: number;
  /** Of an avatar, in pixels. */
  face: number;
}

const GRID_GAP = 10;
const ROWS_SHOWN = 3;

/** What else needs room in the window, in pixels. */
const RESERVED = { large: 510, room: 184, full: 100 };

const columnsFor = (count: number) => {
  if (count < 3) return Math.max(count, 1);
  if (count < 5) return 2;
  return count < 10 ? 3 : 4;
};

/** The least height of a tile, its share of the window, its greatest height, and the avatar. */
function sizesFor(count: number): [least: number, share: number, most: number, face: number] {
  if (count < 5) return [130, 0.22, 210, 76];
  return count < 10 ? [100, 0.18, 180, 64] : [84, 0.13, 140, 48];
}

export function gridFor(count: number, view: CallView, windowHeight: number): CallGrid {
  const columns = columnsFor(count);
  const rows = Math.ceil(count / columns);
  const [least, share, most, face] = sizesFor(count);
  const normal = Math.min(most, Math.max(least, windowHeight * share));
  if (view === "normal") return { columns, rows, height: normal, face };
  const shown = Math.min(rows, ROWS_SHOWN);
  const free = (windowHeight - RESERVED[view] - (shown - 1) * GRID_GAP) / shown;
  const height = Math.round(Math.max(normal, free));
  return { columns, rows, height, face: Math.max(face, Math.min(112, Math.round(height * 0.4))) };
}

/** In a low window the rows shrink so far, to show everybody. Where there are too many, they scroll. */
export const leastHeight = ({ rows, height }: CallGrid) =>
  rows > ROWS_SHOWN ? height : Math.min(height, 84);

/**
 * As a length for CSS. `ofScreen` is for a shared screen that fills the frame: it is there to be read, so
 * only the last messages keep their place below it.
 */
export function areaHeight(layout: CallLayout, view: CallView, ofScreen = false): string {
  if (view === "full") return "100vh";
  if (view === "room") return `calc(100vh - ${RESERVED.room}px)`;
  const isHigh = layout === "frame" || layout === "watch";
  const normal = isHigh ? "clamp(300px, 56vh, 620px)" : "clamp(220px, 38vh, 420px)";
  // The large one can't grow much in most windows, so that the small one has to shrink.
  if (view === "normal") return layout === "watch" ? "clamp(300px, 40vh, 620px)" : normal;
  if (layout === "frame") return `max(${normal}, 100vh - ${ofScreen ? 270 : 370}px)`;
  return `max(${normal}, 100vh - ${layout === "screen" ? 400 : RESERVED.large}px)`;
}
