import { slide } from "../../foundation/motion/slide";

const SLIDE_MS = 240;
const ARRIVAL: Keyframe = { opacity: 0, transform: "scale(0.94)" };

/** Tells the people and the layout of a box of tiles. */
export const flipKey = (ids: readonly string[], layout: string) => `${layout}|${ids.join(",")}`;

const layoutOf = (key: string) => key.slice(0, key.indexOf("|"));

/** Tiles slide when people come and go, and not when they are arranged in another way. */
export const shouldFlip = (before: string, after: string) =>
  before !== after && layoutOf(before) === layoutOf(after);

export type Place = Pick<DOMRect, "left" | "top" | "width" | "height">;

/** The transform that puts a tile back where it was, or nothing when it has stayed there. */
export function wayBack(before: Place, after: Place): string | undefined {
  const wider = before.width / after.width;
  const taller = before.height / after.height;
  const [left, top] = [before.left - after.left, before.top - after.top];
  const isSame = Math.max(Math.abs(left), Math.abs(top)) < 1;
  if (isSame && Math.max(Math.abs(wider - 1), Math.abs(taller - 1)) < 0.01) return;
  // It grows from its middle.
  const x = left + (before.width - after.width) / 2;
  const y = top + (before.height - after.height) / 2;
  return `translate(${x}px, ${y}px) scale(${wider}, ${taller})`;
}

/** Whoever is new fades in. */
export const slideTiles = (tiles: readonly HTMLElement[], places: ReadonlyMap<string, Place>) =>
  slide(
    tiles,
    (tile) => {
      const before = places.get(tile.dataset.flip ?? "");
      if (!before) return ARRIVAL;
      const transform = wayBack(before, tile.getBoundingClientRect());
      return transform ? { transform } : null;
    },
    SLIDE_MS,
  );
