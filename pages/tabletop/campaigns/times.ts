// When the evenings of a campaign are, on the clock of this computer.
import { formatWith } from "../../foundation/time/formatWith";
import { localInputValue, timeOfInput } from "../../foundation/time/inputs";
import { DAY_MS, HOUR_MS, MINUTE_MS } from "../../foundation/time/zones";
import { round } from "../rules/arithmetic";

export const BAD_TIME = "That day or time doesn’t look right.";

const dayOf = formatWith({ weekday: "short", month: "short", day: "numeric" });
const timeOf = formatWith({ hour: "numeric", minute: "2-digit", timeZoneName: "short" });

/** "Sat, Mar 14" and "7:00 PM EST". */
export const dayTime = (time: string) => ({ day: dayOf(time), time: timeOf(time) });

/** "in 3 days". */
export function inDays(time: string, now: number): string {
  const left = Date.parse(time) - now;
  if (left < 0) return "now";
  const hours = round(left / HOUR_MS);
  if (hours < 1) return `in ${Math.max(1, round(left / MINUTE_MS))} min`;
  if (hours < 36) return `in ${hours} h`;
  return `in ${round((hours * HOUR_MS) / DAY_MS)} days`;
}

/** For a field with a date and a time. */
export const localValue = (time: string | null): string =>
  time ? localInputValue(new Date(time)) : "";

/** From such a field, for the server; null when it says no time. */
export const startOf = (value: string): string | null => timeOfInput(value)?.toISOString() ?? null;
