/*
 * Draws one wall piece as SVG lines: a plain wall, an open door, or a shut one with a dot when it
 * is locked. Walls and shut doors are drawn twice, a wide dark line under a narrower coloured one:
 * 14 under 10 leaves an edge of 2 on either side.
 */
import type { Wall as WallPiece } from "../../../rules/builtMap";

const SHADE = "rgb(0 0 0 / 60%)";
const DOOR = "#8a5d3b";

/** A wall, or a door in one. */
export function Wall({ wall: { points, door }, color }: { wall: WallPiece; color: string }) {
  const line = points.join(" ");
  // Without points there are no ends, and nothing is drawn.
  const [a, b] = [points[0], points.at(-1)];
  if (!a || !b) return null;
  if (!door) {
    return (
      <g fill="none" strokeLinecap="square" strokeLinejoin="miter">
        <polyline points={line} stroke={SHADE} strokeWidth={14} />
        <polyline points={line} stroke={color} strokeWidth={10} />
      </g>
    );
  }
  // The leaf has nine tenths of the door's length: from 0,0 to 100,0 it runs from 0,0 to 0,-90.
  const [[ax, ay], [bx, by]] = [a, b];
  if (door.state === "open") {
    // The leaf stands at a right angle to the wall, hinged where that begins.
    const leaf = `M${ax} ${ay}L${ax + (by - ay) * 0.9} ${ay - (bx - ax) * 0.9}`;
    return (
      <g fill="none">
        <polyline points={line} stroke="rgb(0 0 0 / 35%)" strokeWidth={10} strokeDasharray="4 6" />
        <path d={leaf} stroke={DOOR} strokeWidth={6} strokeLinecap="round" />
      </g>
    );
  }
  return (
    <>
      <polyline points={line} fill="none" stroke={SHADE} strokeWidth={12} />
      <polyline points={line} fill="none" stroke={DOOR} strokeWidth={8} />
      {door.state === "locked" && (
        <circle
          cx={(ax + bx) / 2}
          cy={(ay + by) / 2}
          r={4}
          fill="#ffd08a"
          stroke="#2a1406"
          strokeWidth={1.5}
        />
      )}
    </>
  );
}
