// When an event is, in words.
import type { CommunityEvent } from "../../../../bridge/records/constellations/CommunityEvent";
import { monthAndDay } from "../../../chat/basics/times";
import { daysBetween, isNear } from "../../../foundation/time/days";
import { formatWith } from "../../../foundation/time/formatWith";
import { HOUR_MS, MINUTE_MS } from "../../../foundation/time/zones";
import { eventPhase } from "./phase";

/**
 * The phases whose label needs no countdown. Leaving out "soon" and "upcoming" makes the type
 * check in eventWhenLabel prove that each lookup finds a text.
 */
const PAST = { cancelled: "Cancelled", ended: "Ended", live: "Happening now" };

/** Begun ones count. */
const minutesTo = (startsAt: string, now: number) =>
  Math.max(1, Math.ceil((Date.parse(startsAt) - now) / MINUTE_MS));

/** "Starts in 12 min", "In 4 hours", "Tomorrow". */
export function eventWhenLabel(event: CommunityEvent, now: number): string {
  const { startsAt } = event;
  const phase = eventPhase(event, now);
  if (phase !== "soon" && phase !== "upcoming") return PAST[phase];
  // Minutes are rounded up, so 30 seconds before the start still reads 1 minute.
  const minutes = minutesTo(startsAt, now);
  if (minutes < 60) return `Starts in ${minutes} min`;
  // Counts days of the calendar, not spans of 24 hours: at 23:30 an event at 8 PM the next day is
  // 20.5 hours away and still "Tomorrow".
  const days = daysBetween(now, startsAt);
  if (days === 1) return "Tomorrow";
  if (days > 1) return `In ${days} days`;
  // More than 59 minutes are left here, so this never rounds to 0.
  const hours = Math.round((Date.parse(startsAt) - now) / HOUR_MS);
  return `In ${hours} ${hours === 1 ? "hour" : "hours"}`;
}

/**
 * One formatter for each part, as a single one would put them in the order and punctuation of the
 * locale.
 */
const TILE = [{ weekday: "short" }, { day: "numeric" }, { month: "short" }] as const;
const tileTexts = TILE.map((part) => formatWith(part, "en-US"));

/** "TUE", "4", "MAR". */
export const eventDateTile = (iso: string) => tileTexts.map((textOf) => textOf(iso).toUpperCase());

const usTime = formatWith({ hour: "numeric", minute: "2-digit" }, "en-US");
/** Both give the date too, before a comma. */
const longZone = formatWith({ timeZoneName: "long" }, "en-US");
/**
 * The language is fixed because zoneName looks for English names and splits at the comma that
 * en-US puts after the date.
 */
const shortZone = formatWith({ timeZoneName: "short" }, "en-US");

/** What people call the zone of this computer at that moment: "Central", "GMT+9". */
function zoneName(iso: string): string {
  // From "3/2/2026, Eastern Standard Time" this takes "Eastern". A zone that is not listed falls
  // back to what follows the comma in the short form, such as "GMT+9".
  const known = /, (Eastern|Central|Mountain|Pacific|Alaska|Hawaii)/.exec(longZone(iso));
  return known?.[1] ?? shortZone(iso).split(", ")[1] ?? "";
}

/** "9:00 PM Central". */
export const eventTimeLabel = (iso: string) => `${usTime(iso)} ${zoneName(iso)}`.trim();

const dayAndTime = formatWith({ weekday: "short", hour: "numeric", minute: "2-digit" });

/** "live now", "in 12 min", "Fri 8:00 PM", "Mar 10". */
export function chipWhen(event: CommunityEvent, now: number): string {
  const { startsAt } = event;
  const phase = eventPhase(event, now);
  if (phase === "live") return "live now";
  if (phase === "soon") return `in ${minutesTo(startsAt, now)} min`;
  // Cancelled and ended events get here too and show their start. Far from now a weekday alone
  // could mean several weeks, so the date takes its place.
  return isNear(startsAt, now) ? dayAndTime(startsAt) : monthAndDay(startsAt);
}
