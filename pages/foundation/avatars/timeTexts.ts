import type { GameActivity } from "../../../bridge/records/Presence";
import { formatWith } from "../time/formatWith";

const MINUTE = 60;
const HOUR = 3600;
const DAY = 86_400;

/** Each unit with its length, and how far it reaches, in seconds. */
const UNITS = [
  { unit: "minute", length: MINUTE, below: HOUR },
  { unit: "hour", length: HOUR, below: DAY },
  { unit: "day", length: DAY, below: 7 * DAY },
] as const;

const monthAndDay = formatWith({ month: "short", day: "numeric" });

/** "Mar 3, 2025". */
export const shortDate = formatWith({ month: "short", day: "numeric", year: "numeric" });

let relative: Pick<Intl.RelativeTimeFormat, "format"> | undefined;

/** Made on first use: a page's first formatter takes as long as two frames. */
function relativeTime(count: number, unit: Intl.RelativeTimeFormatUnit): string {
  relative ??= Intl.RelativeTimeFormat
    ? new Intl.RelativeTimeFormat(undefined, { numeric: "auto" })
    : { format: inEnglish };
  return relative.format(count, unit);
}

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
    ? relativeTime(Math.round(seconds / step.length), step.unit)
    : `on ${monthAndDay(iso)}`;
}

/** "just started", "45m", "2h 5m". */
export function playedFor({ since }: GameActivity, now = Date.now()): string {
  const minutes = Math.floor((now - Date.parse(since)) / 60_000);
  if (!Number.isFinite(minutes) || minutes < 1) return "just started";
  if (minutes < 60) return `${minutes}m`;
  const hours = `${Math.floor(minutes / 60)}h`;
  return minutes % 60 === 0 ? hours : `${hours} ${minutes % 60}m`;
}
