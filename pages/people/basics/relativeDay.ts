import { shortDate } from "../../foundation/avatars/timeTexts";
import { daysBetween } from "../../foundation/time/days";
import { formatWith } from "../../foundation/time/formatWith";

const weekday = formatWith({ weekday: "long" });
const monthAndDay = formatWith({ month: "short", day: "numeric" });

/** A past day: "today", "yesterday", "Friday", "Mar 3". */
export function relativeDay(iso: string, now = Date.now()): string {
  const days = daysBetween(iso, now);
  if (days <= 0) return "today";
  if (days === 1) return "yesterday";
  if (days < 7) return weekday(iso);
  return days > 300 ? shortDate(iso) : monthAndDay(iso);
}
