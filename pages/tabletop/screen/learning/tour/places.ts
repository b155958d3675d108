// Where the ring and the card of the tour stand, in pixels of the window.
import type { Point, Size } from "../../../../foundation/layers/placement";
import { within } from "../../../rules/arithmetic";

export type Box = Point & Size;

export const CARD_WIDTH = 420;
/** The highest that a card gets. */
const CARD_ROOM = 280;
const MARGIN = 12;
const GAP = 14;
const INSET = 24;
/** How far outside its place the ring runs. */
const RING = 4;
/** At the window's edge, where it would else be cut off. */
const RING_LINE = 2;

/** Around the place. Without one, a point in the middle of the window. */
export function ringFor(place: Box | null, window: Size): Box {
  if (!place) return { x: window.width / 2, y: window.height / 2, width: 0, height: 0 };
  const x = Math.max(RING_LINE, place.x - RING);
  const y = Math.max(RING_LINE, place.y - RING);
  const right = Math.min(window.width - RING_LINE, place.x + place.width + RING);
  const bottom = Math.min(window.height - RING_LINE, place.y + place.height + RING);
  return { x, y, width: right - x, height: bottom - y };
}

function wishFor(place: Box | null, window: Size): Point {
  if (!place) return { x: (window.width - CARD_WIDTH) / 2, y: window.height / 2 - 120 };
  const { x, y, width } = place;
  if (width > window.width / 2) return { x: x + INSET, y: y + INSET };
  return { x: x > window.width / 2 ? x - GAP - CARD_WIDTH : x + width + GAP, y };
}

/** Beside the place, or inside a large one, and always wholly in the window. */
export function cardFor(place: Box | null, window: Size): Point {
  const { x, y } = wishFor(place, window);
  return {
    x: within(MARGIN, x, window.width - CARD_WIDTH - MARGIN),
    y: within(MARGIN, y, window.height - CARD_ROOM),
  };
}
