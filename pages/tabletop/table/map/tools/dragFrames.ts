import type { StoreApi } from "zustand";
import { putAt } from "../TokenGlyph";
import type { Hands } from "./hands";

/** What React draws beside the token, such as its path, changes no more often. */
const DRAWN_MS = 80;

export const dragged = ({ gesture }: Pick<Hands, "gesture">) =>
  gesture.kind === "token" && gesture.place ? { ...gesture, place: gesture.place } : null;

/**
 * Shows what hands are at. Each frame puts a dragged token under the pointer, and nothing else: React hears
 * of it through `shown`, and more seldom.
 */
export function createDragFrames(shown: StoreApi<Hands>) {
  let latest = shown.getState();
  let glyph: SVGElement | null = null;
  let frame = 0;
  let drawnAt = 0;

  function draw(time: number): void {
    frame = 0;
    const drag = dragged(latest);
    if (!drag) return;
    if (glyph) putAt(glyph, drag.place);
    if (latest === shown.getState()) return;
    if (time - drawnAt <= DRAWN_MS) {
      frame = requestAnimationFrame(draw);
      return;
    }
    drawnAt = time;
    shown.setState(latest, true);
  }

  return {
    /** The token that is pressed. */
    hold(element: SVGElement | null): void {
      glyph = element;
    },
    show(hands: Hands): void {
      latest = hands;
      // The first step and the last show at once: the token no longer glides then, and does again.
      if (!dragged(hands) || !dragged(shown.getState())) shown.setState(hands, true);
      if (dragged(hands)) {
        frame ||= requestAnimationFrame(draw);
        return;
      }
      cancelAnimationFrame(frame);
      frame = 0;
    },
  };
}
