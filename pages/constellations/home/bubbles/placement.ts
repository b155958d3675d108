import type { Point, Size } from "../../../foundation/layers/placement";

const MARGIN = 12;
/** From the sidebar. */
const GAP = 10;
/** How far above the middle of its bubble the card begins. */
const RISE = 40;
/** The least from either end of the card to its pointer. */
const CORNER = 18;

interface Place extends Point {
  /** From the top of the card to the middle of the pointer. */
  pointer: number;
}

const held = (value: number, least: number, most: number) => Math.max(least, Math.min(value, most));

/** Where a card stands that points back at a bubble in the sidebar. All of it lies inside the window. */
export function besideSidebar(
  bubble: Pick<DOMRect, "top" | "height">,
  sidebar: Pick<DOMRect, "right">,
  card: Pick<Size, "height">,
  window: Pick<Size, "height">,
): Place {
  const middle = bubble.top + bubble.height / 2;
  const y = Math.round(held(middle - RISE, MARGIN, window.height - card.height - MARGIN));
  return {
    x: sidebar.right + GAP,
    y,
    pointer: held(middle - y, CORNER, card.height - CORNER),
  };
}
