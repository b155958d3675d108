// Two fingers on a map, which pull it along and apart.
import type { Point } from "./panZoom";

type Finger = Pick<PointerEvent, "pointerId" | "clientX" | "clientY">;

interface Step {
  factor: number;
  /** The middle between the fingers, in the window, and how far it has gone. */
  c: Point;
  dx: number;
  dy: number;
}

export function createPinch() {
  /** All pointers that are down, the first of them first. */
  const down = new Map<number, Point>();
  let last: { d: number; c: Point } | null = null;

  return {
    /** Whether there is more than one. Then no other gesture is under way. */
    get active(): boolean {
      return down.size > 1;
    },
    down({ pointerId, clientX: x, clientY: y }: Finger): void {
      down.set(pointerId, { x, y });
      last = null;
    },
    /** Also for one that is cancelled. */
    up({ pointerId }: Pick<Finger, "pointerId">): void {
      down.delete(pointerId);
      last = null;
    },
    /** What the fingers have done since their last move. The first move after one came or went only measures. */
    move({ pointerId, clientX: x, clientY: y }: Finger): Step | null {
      if (!down.has(pointerId)) return null;
      down.set(pointerId, { x, y });
      const [one, other] = down.values();
      if (!one || !other) return null;
      const before = last;
      const c = { x: (one.x + other.x) / 2, y: (one.y + other.y) / 2 };
      last = { d: Math.hypot(one.x - other.x, one.y - other.y), c };
      if (!before?.d) return null;
      return { factor: last.d / before.d, c, dx: c.x - before.c.x, dy: c.y - before.c.y };
    },
  };
}
