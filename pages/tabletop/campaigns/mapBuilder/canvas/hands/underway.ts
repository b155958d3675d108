// What hands are at, before it becomes a part of the map.
import { createStore } from "zustand";
import type { KeptMap } from "../../../../../../bridge/records/tabletop/Scene";
import type { MapPoint } from "../../../../rules/map";
import type { MapPointer } from "./gesture";

interface Stroke {
  from: MapPoint;
  to: MapPoint;
}

/** What is drawn in one stroke, by the tool of that name. */
export type Drawn = "room" | "wall" | "terrain";

export interface Underway {
  /** Of the pieces in the hand. */
  change: ((built: KeptMap) => KeptMap) | null;
  drawing: (Stroke & { tool: Drawn }) | null;
  /** Picks the pieces that lie in it. */
  box: Stroke | null;
  /** Of a room that is set corner by corner: they stay over many presses. */
  corners: readonly MapPointer[];
  /** Where the next corner would be. */
  next: MapPointer | null;
}

const NO_STROKE = { change: null, drawing: null, box: null };

export function createUnderway() {
  const store = createStore<Underway>(() => ({ ...NO_STROKE, corners: [], next: null }));
  let latest: Partial<Underway> = {};
  let frame = 0;

  return {
    store,
    /** From the next frame on: hands may tell more often than the screen is drawn. */
    show(next: Partial<Underway>): void {
      latest = { ...latest, ...next };
      frame ||= requestAnimationFrame(() => {
        frame = 0;
        store.setState(latest);
        latest = {};
      });
    },
    /** At once, together with what has come of it. */
    endStroke(): void {
      cancelAnimationFrame(frame);
      frame = 0;
      latest = {};
      store.setState(NO_STROKE);
    },
  };
}
