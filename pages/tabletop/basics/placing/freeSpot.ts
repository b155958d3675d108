import { type MapGrid, type MapPoint, type Placed, snapToken } from "../../rules/map";

const RINGS = 12;
/** Two tokens may lie over each other by as many pixels. */
const OVERLAP = 2;

/**
 * Where a new token with `cells` on each side finds room: in the cell at `center`, or else in the first free
 * one on the way out from there, ring by ring. Where all is full it lies on top of what is there.
 */
export function freeSpot(
  [centerX, centerY]: MapPoint,
  cells: number,
  taken: readonly Placed[],
  grid: MapGrid,
): MapPoint {
  const { size } = grid;
  const side = cells * size;
  const spotAt = (across: number, down: number) =>
    snapToken(
      centerX - side / 2 + across * size,
      centerY - side / 2 + down * size,
      cells,
      cells,
      grid,
    );
  const isBeside = (from: number, other: number, otherCells: number) =>
    from + side <= other + OVERLAP || from >= other + otherCells * size - OVERLAP;

  for (let ring = 0; ring < RINGS; ring++) {
    for (let down = -ring; down <= ring; down++) {
      // Between its first and last row, a ring has a left and a right end alone.
      const step = Math.abs(down) === ring ? 1 : 2 * ring;
      for (let across = -ring; across <= ring; across += step) {
        const [x, y] = spotAt(across, down);
        if (taken.every((box) => isBeside(x, box.x, box.w) || isBeside(y, box.y, box.h)))
          return [x, y];
      }
    }
  }
  return spotAt(0, 0);
}
