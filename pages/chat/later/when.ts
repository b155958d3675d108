// When a message can be sent, in the machine's own time zone. Days are counted on the calendar:
// one on which the clocks change is not 24 hours long.
import { localInputValue } from "../../foundation/time/inputs";
import { clockTime, sameDay, weekdayAndDate } from "../basics/times";

const MINUTE_MS = 60_000;
const TONIGHT_LEAD_MS = 30 * MINUTE_MS;
const LEAST_LEAD_MS = 2 * MINUTE_MS;

export interface LaterChoice {
  label: string;
  at: Date;
}

const daysOn = (now: Date, days: number, hour: number) =>
  new Date(now.getFullYear(), now.getMonth(), now.getDate() + days, hour);

export function sendLaterChoices(now: Date): LaterChoice[] {
  const tonight = daysOn(now, 0, 20);
  const isTonightAhead = tonight.getTime() - now.getTime() > TONIGHT_LEAD_MS;
  const daysToMonday = (8 - now.getDay()) % 7 || 7;
  return [
    { label: "In 1 hour", at: new Date(now.getTime() + 60 * MINUTE_MS) },
    ...(isTonightAhead ? [{ label: "Tonight, 8 PM", at: tonight }] : []),
    { label: "Tomorrow morning, 9 AM", at: daysOn(now, 1, 9) },
    { label: "Tomorrow, 1 PM", at: daysOn(now, 1, 13) },
    { label: "Monday, 9 AM", at: daysOn(now, daysToMonday, 9) },
  ];
}

/** "Today, 8:00 PM", "Tomorrow, 9:00 AM", "Mon, Mar 9, 9:00 AM". */
export function scheduledWhenLabel(iso: string, now: Date | number = Date.now()): string {
  const day = new Date(iso);
  if (sameDay(day, now)) return `Today, ${clockTime(iso)}`;
  if (sameDay(day, daysOn(new Date(now), 1, 12))) return `Tomorrow, ${clockTime(iso)}`;
  return `${weekdayAndDate(iso)}, ${clockTime(iso)}`;
}

export const earliestInputValue = () => localInputValue(new Date(Date.now() + LEAST_LEAD_MS));
