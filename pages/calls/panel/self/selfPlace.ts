// Where my own picture lies over the call: from 0 to 1 of the free space, to the right and down.
import type { Point, Size } from "../../../foundation/layers/placement";

export interface Place {
  x: number;
  y: number;
}

export interface Margins {
  side: number;
  top: number;
  bottom: number;
}

/** So near to a corner it snaps in. */
const SNAP = 0.18;

/** Clear of the title and the controls, unless they have faded. In pixels. */
export function marginsFor(full: boolean, faded: boolean): Margins {
  const side = full ? 28 : 16;
  if (faded) return { side, top: side, bottom: side };
  return full ? { side, top: 76, bottom: 112 } : { side, top: 60, bottom: 82 };
}

const share = (part: number, whole: number) =>
  whole > 0 ? Math.min(1, Math.max(0, part / whole)) : 1;

/** Of a view whose upper left corner lies at a point of the window. */
export const placeIn = (
  area: Point & Size,
  corner: Point,
  view: Size,
  { side, top, bottom }: Margins,
): Place => ({
  x: share(corner.x - area.x - side, area.width - view.width - 2 * side),
  y: share(corner.y - area.y - top, area.height - view.height - top - bottom),
});

const isNearEdge = (value: number) => value < SNAP || value > 1 - SNAP;

export const dropAt = ({ x, y }: Place): Place =>
  isNearEdge(x) && isNearEdge(y) ? { x: Math.round(x), y: Math.round(y) } : { x, y };
