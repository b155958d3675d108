import { monthAndDay } from "../../../chat/basics/times";
import { daysBetween } from "../../../foundation/time/days";
import { formatWith } from "../../../foundation/time/formatWith";

const weekday = formatWith({ weekday: "long" });

/** How long nothing has gone on in a constellation, by the days of this computer. */
export function quietLabel(activityAt: string, now: number): string {
  const days = daysBetween(activityAt, now);
  if (days <= 0) return "Active today";
  if (days === 1) return "Quiet since yesterday";
  return `Quiet since ${(days < 7 ? weekday : monthAndDay)(activityAt)}`;
}
