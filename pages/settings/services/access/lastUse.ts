/*
 * Words how long ago something was used or joined, from an ISO time and the caller's now: minutes
 * or hours within the last day, other words or a date beyond it.
 */
import { monthAndDay } from "../../../chat/basics/times";

const HOUR_S = 3600;
const DAY_S = 24 * HOUR_S;

const secondsSince = (iso: string, now: number) => (now - Date.parse(iso)) / 1000;

/** "5 min ago", "3 h ago"; null for what is a day ago or more. */
function agoToday(seconds: number): string | null {
  // At least 1, so 20 seconds ago, or a time slightly ahead of this clock, reads "1 min ago". Both
  // steps round down: 119 seconds is still 1 min.
  if (seconds < HOUR_S) return `${Math.max(1, Math.floor(seconds / 60))} min ago`;
  return seconds < DAY_S ? `${Math.floor(seconds / HOUR_S)} h ago` : null;
}

export function usedAgo(iso: string | null, now: number): string {
  if (iso === null) return "not used yet";
  return `used ${agoToday(secondsSince(iso, now)) ?? monthAndDay(iso)}`;
}

export function lastJoinAgo(iso: string | null, now: number): string {
  if (iso === null) return "no joins yet";
  const seconds = secondsSince(iso, now);
  const day = seconds < 2 * DAY_S ? "yesterday" : monthAndDay(iso);
  return `last join ${agoToday(seconds) ?? day}`;
}
