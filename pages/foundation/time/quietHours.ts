import { isTextLike } from "../../../bridge/checks";
import type { QuietHours } from "../../../bridge/records/QuietHours";
import { partsIn } from "./zones";

/** HH:MM, on a clock of 24 hours. */
export const isTimeOfDay = (value: unknown): value is string =>
  isTextLike(value, /^(?:[01]\d|2[0-3]):[0-5]\d$/);

/** The minutes since midnight of a time of day; 0 for any other text. */
export const minutesOf = (time: string) =>
  isTimeOfDay(time) ? Number(time.slice(0, 2)) * 60 + Number(time.slice(3)) : 0;

/** A time of day on a clock of 12 hours, as "10:00 PM". */
export function timeOfDayLabel(time: string): string {
  const hours = Number(time.slice(0, 2));
  return `${hours % 12 || 12}:${time.slice(3)} ${hours < 12 ? "AM" : "PM"}`;
}

/** The minutes since midnight in a zone. Another computer named it, so UTC may have to stand in. */
export function minutesNowIn(zone: string, now: number): number {
  try {
    const { h, mi } = partsIn(now, zone);
    return h * 60 + mi;
  } catch {
    const time = new Date(now);
    return time.getUTCHours() * 60 + time.getUTCMinutes();
  }
}

export function inQuietHours(hours: QuietHours | null, now = Date.now()): boolean {
  if (!hours || !isTimeOfDay(hours.from) || !isTimeOfDay(hours.to)) return false;
  const [from, to] = [minutesOf(hours.from), minutesOf(hours.to)];
  const time = minutesNowIn(hours.tz, now);
  return from <= to ? from <= time && time < to : time >= from || time < to;
}
