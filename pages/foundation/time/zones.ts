// The wall clock of any time zone. Instants are milliseconds since the epoch.

export const MINUTE_MS = 60_000;
export const HOUR_MS = 3_600_000;
export const DAY_MS = 86_400_000;

const WEEKDAYS = ["Sun", "Mon", "Tue", "Wed", "Thu", "Fri", "Sat"];

export interface ZoneParts {
  y: number;
  /** 1 to 12. */
  m: number;
  d: number;
  h: number;
  mi: number;
  s: number;
  /** 0 for Sunday. */
  weekday: number;
}

/** Making one costs far more than using it. */
const formatters = new Map<string, Intl.DateTimeFormat>();

function formatterOf(timeZone: string): Intl.DateTimeFormat {
  const formatter =
    formatters.get(timeZone) ??
    new Intl.DateTimeFormat("en-US", {
      timeZone,
      hourCycle: "h23",
      weekday: "short",
      year: "numeric",
      month: "numeric",
      day: "numeric",
      hour: "numeric",
      minute: "numeric",
      second: "numeric",
    });
  formatters.set(timeZone, formatter);
  return formatter;
}

/** The computer's own zone, where the system can tell it. */
export function localTimeZone(): string | undefined {
  const { timeZone } = new Intl.DateTimeFormat().resolvedOptions();
  // What a system that cannot tell answers; no formatter would take it back.
  return timeZone && timeZone !== "Etc/Unknown" ? timeZone : undefined;
}

export const localZoneOrUtc = () => localTimeZone() ?? "UTC";

/** Throws for a zone that the system does not know. */
export function partsIn(instant: number, zone: string): ZoneParts {
  const parts = formatterOf(zone).formatToParts(instant);
  const read = (type: string) => parts.find((part) => part.type === type)?.value ?? "";
  return {
    y: Number(read("year")),
    m: Number(read("month")),
    d: Number(read("day")),
    h: Number(read("hour")) % 24,
    mi: Number(read("minute")),
    s: Number(read("second")),
    weekday: WEEKDAYS.indexOf(read("weekday")),
  };
}

/** What the zone's clock shows, as if it stood in UTC. */
function wallClockAt(instant: number, zone: string): number {
  const { y, m, d, h, mi, s } = partsIn(instant, zone);
  return Date.UTC(y, m - 1, d, h, mi, s);
}

/** How many milliseconds the zone is ahead of UTC at that instant. */
export const offsetAt = (instant: number, zone: string) =>
  wallClockAt(instant, zone) - Math.floor(instant / 1000) * 1000;

/** The instant at which a day begins in the zone. A day past the month's end rolls over. */
export function midnightIn(y: number, m: number, d: number, zone: string): number {
  const wall = Date.UTC(y, m - 1, d);
  // Twice, since the clocks may change between the first guess and midnight.
  const guess = wall - offsetAt(wall - offsetAt(wall, zone), zone);
  // Where they skip midnight the guess lies in the evening before, which still has to run out.
  return guess + Math.max(0, wall - wallClockAt(guess, zone));
}
