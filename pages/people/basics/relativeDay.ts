import { shortDate } from "../../foundation/avatars/timeTexts";
import { formatWith } from "../../foundation/time/formatWith";
import { DAY_MS } from "../../foundation/time/zones";

const weekday = formatWith({ weekday: "long" });
const monthAndDay = formatWith({ month: "short", day: "numeric" });

const midnightOf = (time: number | string) => new Date(time).setHours(0, 0, 0, 0);

/** A past day: "today", "yesterday", "Friday", "Mar 3". */
export function relativeDay(iso: string, now = Date.now()): string {
  // A day on which the clocks change is not 24 hours long.
  const days = Math.round((midnightOf(now) - midnightOf(iso)) / DAY_MS);
  if (days <= 0) return "today";
  if (days === 1) return "yesterday";
  if (days < 7) return weekday(iso);
  return days > 300 ? shortDate(iso) : monthAndDay(iso);
}
