import { formatWith } from "../../../foundation/time/formatWith";

const DAY_MS = 86_400_000;

const weekday = formatWith({ weekday: "long" });
const monthAndDay = formatWith({ month: "short", day: "numeric" });

const startOfDay = (time: number | string) => new Date(time).setHours(0, 0, 0, 0);

/** How long nothing has gone on in a constellation, by the days of this computer. */
export function quietLabel(activityAt: string, now: number): string {
  // In some nights the clock is changed.
  const days = Math.round((startOfDay(now) - startOfDay(activityAt)) / DAY_MS);
  if (days <= 0) return "Active today";
  if (days === 1) return "Quiet since yesterday";
  return `Quiet since ${(days < 7 ? weekday : monthAndDay)(activityAt)}`;
}
