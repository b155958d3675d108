// The day that the reader is scrolling through. Scrolls that no hand has caused leave it alone.
import { createStore } from "zustand";
import { dayLabel } from "../../basics/times";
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

    /** `timeAbove` is that of the last row that is not drawn, whose day's divider is not either. */
    onScroll(list: HTMLElement, timeAbove: string | undefined): void {
      if (Date.now() - gestureAt > GESTURE_SPAN_MS) return;
      const label = dayAtTop(list) ?? (timeAbove ? dayLabel(timeAbove) : null);
      state.setState({ label, lit: label !== null });
      dimming.set(() => state.setState({ lit: false }), LIT_MS);
    },

    close: dimming.clear,
  };
}
