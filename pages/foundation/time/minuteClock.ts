import { create } from "zustand";
import { MINUTE_MS } from "./zones";

function readClock() {
  const now = Date.now();
  return { now, zone: zoneMark(now) };
}

/**
 * Tells time zones apart by their clocks in the months of this year. The zone's name would take a
 * formatter, and a page's first takes as long as some frames.
 */
function zoneMark(now: number): string {
  const year = new Date(now).getFullYear();
  return Array.from({ length: 12 }, (_, month) => new Date(year, month).getTimezoneOffset()).join();
}

/**
 * The time that relative texts and mutes are judged by. Pick the text, not the time, and the tick
 * redraws only the rows whose text has changed:
 *
 *     const line = useMinuteClock(({ now }) => presenceLine(presence, now));
 */
export const useMinuteClock = create(readClock);

/** For what shows times that don't change by the minute: redraws it in another time zone. */
export const useTimeZone = () => useMinuteClock(({ zone }) => zone);

export function startMinuteClock(): () => void {
  const tick = () => useMinuteClock.setState(readClock());
  tick();
  const timer = setInterval(tick, MINUTE_MS);
  return () => clearInterval(timer);
}
