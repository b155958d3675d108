export interface Point {
  x: number;
  y: number;
}

export interface Size {
  width: number;
  height: number;
}

export interface Leaning {
  /** Of the anchor. The other side is taken when only that has room. */
  side?: "below" | "above";
  /** The edge that lines up with the anchor's, or the middles. `end` needs room to its left. */
  align?: "start" | "middle" | "end";
  /** From the anchor, in pixels. */
  gap?: number;
}

const WINDOW_MARGIN = 8;
const ANCHOR_GAP = 6;

/** How far along a box and its anchor the two line up. */
const ALONG = { start: 0, middle: 0.5, end: 1 };

const held = (start: number, length: number, room: number) =>
  Math.max(WINDOW_MARGIN, Math.min(start, room - length - WINDOW_MARGIN));

/** The nearest place for a box's top-left corner that keeps the box inside the window. */
export const insideWindow = ({ x, y }: Point, box: Size, window: Size): Point => ({
  x: held(x, box.width, window.width),
  y: held(y, box.height, window.height),
});

/** The top-left corner of a box that hangs from a point, or stands above it, or ends there. */
export const cornerFrom = (
  { x, y }: Point,
  box: Size,
  { side, align = "start" }: Leaning,
): Point => ({
  x: x - box.width * ALONG[align],
  y: side === "above" ? y - box.height : y,
});

/** The most that a box can be high and yet stand above its anchor. */
export const roomAbove = ({ y }: Point, gap = ANCHOR_GAP) => y - gap - WINDOW_MARGIN;

export function besideAnchor(
  anchor: Point & Size,
  box: Size,
  window: Size,
  { side = "below", align = "start", gap = ANCHOR_GAP }: Leaning,
): Point {
  const below = anchor.y + anchor.height + gap;
  const above = anchor.y - gap - box.height;
  const wishes = side === "below" ? ([below, above] as const) : ([above, below] as const);
  const y = wishes.find((top) => held(top, box.height, window.height) === top) ?? wishes[0];
  const wish = Math.round(anchor.x + (anchor.width - box.width) * ALONG[align]);
  const x = align === "end" && wish < WINDOW_MARGIN ? anchor.x : wish;
  return insideWindow({ x, y }, box, window);
}
