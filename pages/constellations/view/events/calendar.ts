// An event as a file that calendars take.
import { build } from "../../../../bridge/build";
import type { CommunityEvent } from "../../../../bridge/records/constellations/CommunityEvent";
import { saveTextFile } from "../../../foundation/saveTextFile";
import { EVENT_REMINDER_MINUTES, eventEnd } from "./phase";

/** "20260304T200500Z". */
const stamp = (time: number) => new Date(time).toISOString().replace(/[-:]|\.\d+/g, "");

/**
 * Backslashes are doubled first, or the ones added by the later steps would be doubled too. "a;b"
 * becomes "a\;b", and a line break of any kind becomes a backslash and an "n".
 */
const escaped = (text: string) =>
  text
    .replaceAll("\\", "\\\\")
    .replace(/\r\n?|\n/g, "\\n")
    .replace(/[,;]/g, "\\$&");

/**
 * CRLF joins the lines, and the empty last entry puts one after END:VCALENDAR as well. An event
 * without a description gets no line for it.
 */
export function eventIcs(event: CommunityEvent, where: string): string {
  const { id, title, description, startsAt } = event;
  return [
    "BEGIN:VCALENDAR",
    "VERSION:2.0",
    "PRODID:-//Nimbro//Events//EN",
    "BEGIN:VEVENT",
    `UID:${id}@${build.siteDomain}`,
    `DTSTAMP:${stamp(Date.now())}`,
    `DTSTART:${stamp(Date.parse(startsAt))}`,
    `DTEND:${stamp(eventEnd(event))}`,
    `SUMMARY:${escaped(title)}`,
    ...(description ? [`DESCRIPTION:${escaped(description)}`] : []),
    `LOCATION:${escaped(where)}`,
    "BEGIN:VALARM",
    `TRIGGER:-PT${EVENT_REMINDER_MINUTES}M`,
    "ACTION:DISPLAY",
    `DESCRIPTION:${escaped(title)}`,
    "END:VALARM",
    "END:VEVENT",
    "END:VCALENDAR",
    "",
  ].join("\r\n");
}

export function saveToCalendar(event: CommunityEvent, where: string): void {
  // Only letters, numbers, spaces, "_" and "-" stay in the file name. A title of nothing but emoji
  // leaves an empty text, so "event" steps in.
  const name = event.title.replace(/[^\p{L}\p{N} _-]/gu, "").trim() || "event";
  saveTextFile(`${name}.ics`, eventIcs(event, where), "text/calendar");
}
