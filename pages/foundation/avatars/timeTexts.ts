import type { GameActivity } from "../../../bridge/records/Presence";

const MINUTE = 60;
const HOUR = 3600;
const DAY = 86_400;

/** Each unit with its length, and how far it reaches, in seconds. */
const UNITS = [
  { unit: "minute", length: MINUTE, below: HOUR },
  { unit: "hour", length: HOUR, below: DAY },
  { unit: "day", length: DAY, below: 7 * DAY },
] as const;

// Making a formatter costs far more than using one.
const MONTH_AND_DAY = new Intl.DateTimeFormat(undefined, { month: "short", day: "numeric" });
const SHORT_DATE = new Intl.DateTimeFormat(undefined, {
  month: "short",
  day: "numeric",
  year: "numeric",
});
const RELATIVE = Intl.RelativeTimeFormat
  ? new Intl.RelativeTimeFormat(undefined, { numeric: "auto" })
  : { format: inEnglish };

function inEnglish(count: number, unit: string): string {
  const amount = Math.abs(count);
  if (unit === "day" && amount === 1) return count < 0 ? "yesterday" : "tomorrow";
  const span = `${amount} ${unit}${amount === 1 ? "" : "s"}`;
  return count < 0 ? `${span} ago` : `in ${span}`;
}

/** "just now", "5 minutes ago", "on Mar 3"; empty for a time that can't be read. */
export function timeAgo(iso: string, now = Date.now()): string {
  const moment = Date.parse(iso);
  if (Number.isNaN(moment)) return "";
  const seconds = Math.round((moment - now) / 1000);
  if (Math.abs(seconds) < MINUTE) return "just now";
  const step = UNITS.find(({ below }) => Math.abs(seconds) < below);
  return step
    ? RELATIVE.format(Math.round(seconds / step.length), step.unit)
    : `on ${MONTH_AND_DAY.format(moment)}`;
}

/** "Mar 3, 2025"; empty for a time that can't be read. */
export function shortDate(iso: string): string {
  const moment = Date.parse(iso);
  return Number.isNaN(moment) ? "" : SHORT_DATE.format(moment);
}

/** "just started", "45m", "2h 5m". */
export function playedFor({ since }: GameActivity, now = Date.now()): string {
  const minutes = Math.floor((now - Date.parse(since)) / 60_000);
  if (!Number.isFinite(minutes) || minutes < 1) return "just started";
  if (minutes < 60) return `${minutes}m`;
  const hours = `${Math.floor(minutes / 60)}h`;
  return minutes % 60 === 0 ? hours : `${hours} ${minutes % 60}m`;
}
