import { type RefObject, useLayoutEffect } from "react";
import { prefersLessMotion } from "./lessMotion";

/** Few are enough for a soft light. */
const STEPS = 8;

interface Pulse {
  isOn: boolean;
  beatMs: number;
  /** The opacity that it fades to, from 1, and comes back from. */
  low: number;
}

/**
 * Moves the opacity of an element by a clock: an animation that runs wakes the browser for every frame,
 * which costs more than all these steps. It should have a layer of its own.
 */
export function usePulse(ref: RefObject<HTMLElement | null>, { isOn, beatMs, low }: Pulse): void {
  useLayoutEffect(() => {
    const element = ref.current;
    if (!isOn || !element) return;
    let step = 0;
    const clock = setInterval(() => {
      step = (step + 1) % STEPS;
      const light = Math.abs(1 - (2 * step) / STEPS);
      element.style.opacity = prefersLessMotion() ? "" : String(low + (1 - low) * light);
    }, beatMs / STEPS);
    return () => {
      clearInterval(clock);
      element.style.opacity = "";
    };
  }, [ref, isOn, beatMs, low]);
}
