// How long ago something was.
import { monthAndDay, threadAgo } from "../../chat/basics/times";
import { DAY_MS, MINUTE_MS } from "../../foundation/time/zones";

/** "just now", "5 min ago", "3 h ago", "Mar 5". */
export function agoOrDate(time: string, now: number): string {
  const words = threadAgo(time, now);
  return words === "yesterday" ? monthAndDay(time) : words;
}

/** "5 min ago", "3 h ago", "yesterday" for 24 to 48 hours, "4 days ago". */
export function daysAgo(time: string, now: number): string {
  const minutes = Math.max(1, Math.floor((now - Date.parse(time)) / MINUTE_MS));
  if (minutes < 60) return `${minutes} min ago`;
  if (minutes < 24 * 60) return `${Math.floor(minutes / 60)} h ago`;
  const days = Math.floor((minutes * MINUTE_MS) / DAY_MS);
  return days === 1 ? "yesterday" : `${days} days ago`;
}
