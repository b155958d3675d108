// What a game master draws to reveal or hide a part of the map.
import type { FogShape } from "../../../../../bridge/records/tabletop/Scene";
import type { Point } from "../../../basics/map/panZoom";
import { SAME_PLACE } from "../../../basics/map/unsteady";
import { type MapPoint, simplifyLasso } from "../../../rules/map";

export type DrawnFog = Pick<FogShape, "kind" | "points">;

/** In pixels of the map. What is no larger was a slip. */
const LEAST_BOX = 4;
const CORNERS_MAX = 200;
const CORNER_GAP = 2;

/** In pixels of the window. So near to the first corner, a press closes the outline. */
const CLOSING = 12;

export const pointOf = ({ x, y }: Point): MapPoint => [Math.round(x), Math.round(y)];

export const gapBetween = ([x, y]: MapPoint, to: Point) => Math.hypot(to.x - x, to.y - y);

export function boxShape(a: Point, b: Point): DrawnFog | null {
  const isSlip = Math.abs(a.x - b.x) <= LEAST_BOX || Math.abs(a.y - b.y) <= LEAST_BOX;
  return isSlip ? null : { kind: "rect", points: [pointOf(a), pointOf(b)] };
}

const polygon = (points: MapPoint[] | null): DrawnFog | null => points && { kind: "poly", points };

export const lassoShape = (points: readonly MapPoint[]) => polygon(simplifyLasso(points));

export const cornersShape = (corners: readonly MapPoint[]) =>
  polygon(simplifyLasso(corners, CORNERS_MAX, CORNER_GAP));

/** With one more corner, or null where the press closes the outline. `pixel` is one of the window, on the map. */
export function withCorner(
  corners: readonly MapPoint[],
  press: Point,
  pixel: number,
): readonly MapPoint[] | null {
  const [first, last] = [corners[0], corners.at(-1)];
  if (first && gapBetween(first, press) < CLOSING * pixel) return null;
  const isSame = last && gapBetween(last, press) <= SAME_PLACE * pixel;
  return isSame ? corners : [...corners, pointOf(press)];
}
