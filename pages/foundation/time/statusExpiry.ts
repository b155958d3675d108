// When a status text clears. The server works out the real end; this tells it beforehand.

import type { StatusClearAfter } from "../../../bridge/records/MyStatus";
import { counted } from "../text/counted";
import { localZoneOrUtc, MINUTE_MS, midnightIn, partsIn } from "./zones";

export const STATUS_CLEAR_LABEL: Record<StatusClearAfter, string> = {
  "30m": "30 minutes",
  "1h": "1 hour",
  "4h": "4 hours",
  today: "Today",
  week: "This week",
  never: "Never",
};

const FIXED_MINUTES = { "30m": 30, "1h": 60, "4h": 240 };

/** An instant or an ISO time; nothing for a text that stays. */
type End = number | string | null | undefined;

function instantOf(endsAt: End): number | null {
  const instant = new Date(endsAt ?? Number.NaN).getTime();
  return Number.isNaN(instant) ? null : instant;
}

export function statusClearEndsAt(
  choice: StatusClearAfter,
  now: number,
  zone: string,
): number | null {
  if (choice === "never") return null;
  if (choice !== "today" && choice !== "week") return now + FIXED_MINUTES[choice] * MINUTE_MS;
  const { y, m, d, weekday } = partsIn(now, zone);
  // A week ends with its Sunday.
  const days = choice === "today" || weekday === 0 ? 1 : 8 - weekday;
  return midnightIn(y, m, d + days, zone);
}

/** A time ahead, as "in 5 minutes" or "in about 2 hours". */
export function inWords(ms: number): string {
  const minutes = Math.max(1, Math.round(ms / MINUTE_MS));
  if (minutes < 60) return `in ${counted(minutes, "minute")}`;
  return `in ${minutes % 60 === 0 ? "" : "about "}${counted(Math.round(minutes / 60), "hour")}`;
}

export function statusEndsLine(
  endsAt: End,
  now = Date.now(),
  { timeZone = localZoneOrUtc(), locale }: { timeZone?: string; locale?: string } = {},
): string {
  const instant = instantOf(endsAt);
  if (instant === null) return "Stays until you change it";

  const end = partsIn(instant, timeZone);
  if (end.h === 0 && end.mi === 0 && instant > now) {
    const today = partsIn(now, timeZone);
    const eve = new Date(Date.UTC(end.y, end.m - 1, end.d - 1));
    if (eve.getTime() === Date.UTC(today.y, today.m - 1, today.d))
      return "Clears tonight at midnight";
    const weekday = eve.toLocaleDateString(locale ?? "en-US", { weekday: "long", timeZone: "UTC" });
    return `Clears ${weekday} night at midnight`;
  }

  const time = new Date(instant).toLocaleTimeString(locale, {
    hour: "numeric",
    minute: "2-digit",
    timeZone,
  });
  return `Clears at ${time} (${inWords(instant - now)})`;
}

/** The choice to show for a stored end: the one that gave it, or else the nearest. */
export function statusClearChoiceFor(endsAt: End, now = Date.now()): StatusClearAfter {
  const instant = instantOf(endsAt);
  if (instant === null) return "never";

  const zone = localZoneOrUtc();
  for (const choice of ["today", "week"] as const) {
    if (statusClearEndsAt(choice, now, zone) === instant) return choice;
  }
  const minutesLeft = (instant - now) / MINUTE_MS;
  if (minutesLeft <= 45) return "30m";
  return minutesLeft <= 150 ? "1h" : "4h";
}
