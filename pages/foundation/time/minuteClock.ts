import { create } from "zustand";
import { MINUTE_MS } from "./zones";

/**
 * The time that relative texts and mutes are judged by. Pick the text, not the time, and the tick
 * redraws only the rows whose text has changed:
 *
 *     const line = useMinuteClock(({ now }) => presenceLine(presence, now));
 */
export const useMinuteClock = create(() => ({ now: Date.now() }));

export function startMinuteClock(): () => void {
  const tick = () => useMinuteClock.setState({ now: Date.now() });
  tick();
  const timer = setInterval(tick, MINUTE_MS);
  return () => clearInterval(timer);
}
