// The day that the reader is scrolling through. Scrolls that no hand has caused leave it alone.
import { createStore } from "zustand";
import { createTimer } from "../timer";
import { dayAtTop } from "./geometry";

const GESTURE_SPAN_MS = 1500;
const LIT_MS = 1200;

export type FloatingDay = ReturnType<typeof createFloatingDay>;

export function createFloatingDay() {
  /** The label outlasts the light, for the fade. */
  const state = createStore<{ label: string | null; lit: boolean }>(() => ({
    label: null,
    lit: false,
  }));
  const dimming = createTimer();
  let gestureAt = -Infinity;

  return {
    state,

    noteGesture(): void {
      gestureAt = Date.now();
    },

    onScroll(list: HTMLElement): void {
      if (Date.now() - gestureAt > GESTURE_SPAN_MS) return;
      const label = dayAtTop(list);
      state.setState({ label, lit: label !== null });
      dimming.set(() => state.setState({ lit: false }), LIT_MS);
    },

    close: dimming.clear,
  };
}
