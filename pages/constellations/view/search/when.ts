/*
 * Works out the cut-off times offered by the "before" filter, and the short time label on each
 * hit. Days are counted in local time, and cut-offs are handed out as ISO strings.
 */
import { formatWith } from "../../../foundation/time/formatWith";
import { DAY_MS } from "../../../foundation/time/zones";

const WEEKDAYS = ["Sunday", "Monday", "Tuesday", "Wednesday", "Thursday", "Friday", "Saturday"];
/**
 * Stops at 6, since 7 days ago would bear today's weekday name.
 */
const NAMED_DAYS = [2, 3, 4, 5, 6];

export interface Before {
  label: string;
  /** A time. */
  at: string;
}

/** "Today" and "Yesterday" take in the whole day. A weekday ends where it begins. */
export function beforeChoices(now = new Date()): Before[] {
  // Date carries days and months over: a month before 31 March asks for 31 February, which in 2025
  // becomes 3 March.
  const midnight = (monthsAgo: number, daysAgo: number) =>
    new Date(now.getFullYear(), now.getMonth() - monthsAgo, now.getDate() - daysAgo);
  const choice = (label: string, at: Date) => ({ label, at: at.toISOString() });
  return [
    choice("Today", new Date(midnight(0, 0).getTime() + DAY_MS)),
    choice("Yesterday", midnight(0, 0)),
    ...NAMED_DAYS.map((daysAgo) => {
      const day = midnight(0, daysAgo);
      return choice(WEEKDAYS[day.getDay()] ?? "", day);
    }),
    choice("A month ago", midnight(1, 0)),
  ];
}

const CLOCK = { hour: "numeric", minute: "2-digit" } as const;
const weekdayAndTime = formatWith({ weekday: "short", ...CLOCK });
const dayAndTime = formatWith({ month: "short", day: "numeric", ...CLOCK });

/** "Tue 3:05 PM", "Mar 4, 3:05 PM". */
export const whenLabel = (iso: string, now = Date.now()): string =>
  (now - Date.parse(iso) < 6 * DAY_MS ? weekdayAndTime : dayAndTime)(iso);
