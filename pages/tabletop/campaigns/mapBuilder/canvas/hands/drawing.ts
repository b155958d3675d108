import type { MapPoint } from "../../../../rules/map";
import { addPiece } from "./adding";
import type { Gesture, MapPointer } from "./gesture";
import type { Drawn } from "./underway";
import type { Workplace } from "./workplace";

/** In pixels of the map. What is smaller was a slip. */
const LEAST = 4;

/** From the upper left one on, clockwise. */
export function cornersOf([ax, ay]: MapPoint, [bx, by]: MapPoint): MapPoint[] {
  const [left, right] = [Math.min(ax, bx), Math.max(ax, bx)];
  const [top, bottom] = [Math.min(ay, by), Math.max(ay, by)];
  return [
    [left, top],
    [right, top],
    [right, bottom],
    [left, bottom],
  ];
}

/** A wall or a door from end to end, or a box of floor or terrain from corner to corner. */
export function draw(
  { open, desk, underway }: Workplace,
  { snapped: from }: MapPointer,
  tool: Drawn,
): Gesture {
  let to = from;
  return {
    move({ snapped }) {
      to = snapped;
      underway.show({ drawing: { tool, from, to } });
    },
    end() {
      const { material, wallKind, terrainKind } = desk.getState();
      const [width, height] = [Math.abs(to[0] - from[0]), Math.abs(to[1] - from[1])];
      if (tool === "wall") {
        if (Math.hypot(width, height) < LEAST) return;
        const door = wallKind === "wall" ? {} : { door: { state: wallKind } };
        addPiece(open, "walls", { points: [from, to], ...door });
        return;
      }
      if (Math.min(width, height) < LEAST) return;
      const points = cornersOf(from, to);
      if (tool === "room") addPiece(open, "floors", { points, material });
      else addPiece(open, "terrain", { points, kind: terrainKind });
    },
  };
}
