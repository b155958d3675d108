/*
 * Checks the words, phases, form values and calendar lines of events against fixed moments. The
 * zone is set through both the environment and the minute clock, and it stays set from one test to
 * the next, so their order matters for whatever reads local time.
 */
import { afterAll, expect, test, vi } from "vitest";
import { anEvent } from "../../../../tests/constellationRecords";
import { useMinuteClock } from "../../../foundation/time/minuteClock";
import { eventIcs } from "./calendar";
import { eventPhase } from "./phase";
import { fieldsOf, valuesOf } from "./planForm";
import { chipWhen, eventDateTile, eventTimeLabel, eventWhenLabel } from "./texts";

const setZone = (zone: string) => {
  vi.stubEnv("TZ", zone);
  useMinuteClock.setState({ zone });
};
// Has to stand before the tests run, because at() reads its times without an offset, as local
// ones.
setZone("America/New_York");
afterAll(() => vi.unstubAllEnvs());

/** The clocks of New York go forward on March 8. */
const at = (time: string) => new Date(`2026-${time}`).toISOString();

// The rows sit on the edges. 15 minutes and 1 ms round up to 16 and are not "soon" yet; 89 minutes
// round to 1 hour, 90 to 2; one minute before midnight turns 6 days into 7 and the weekday into a
// date.
test.each([
  ["03-02T19:44:59.999", "upcoming", "Starts in 16 min", "Mon 8:00 PM"],
  ["03-02T19:45", "soon", "Starts in 15 min", "in 15 min"],
  ["03-02T19:59:30", "soon", "Starts in 1 min", "in 1 min"],
  ["03-02T18:31", "upcoming", "In 1 hour", "Mon 8:00 PM"],
  ["03-02T18:30", "upcoming", "In 2 hours", "Mon 8:00 PM"],
  ["03-01T23:30", "upcoming", "Tomorrow", "Mon 8:00 PM"],
  ["02-24T00:00", "upcoming", "In 6 days", "Mon 8:00 PM"],
  ["02-23T23:59", "upcoming", "In 7 days", "Mar 2"],
  ["03-02T20:00", "live", "Happening now", "live now"],
  ["03-02T22:59:59", "live", "Happening now", "live now"],
  ["03-02T23:00", "ended", "Ended", "Mon 8:00 PM"],
])("at %s an event at eight is %s", (now, phase, when, short) => {
  const event = anEvent({ startsAt: at("03-02T20:00") });
  const time = Date.parse(at(now));
  expect([
    eventPhase(event, time),
    eventWhenLabel(event, time),
    chipWhen(event, time).replace(/\s/g, " "),
  ]).toEqual([phase, when, short]);
});

// From 00:15 on March 7 to 23:30 on March 8 only 46 hours and 15 minutes pass, yet it is the next
// day. The cancelled copy is looked at in the moment of its start, where it would otherwise be
// live.
test("the night in which the clocks go forward is one day, and nothing cancelled begins", () => {
  const event = anEvent({ startsAt: at("03-08T23:30") });
  expect(eventWhenLabel(event, Date.parse(at("03-07T00:15")))).toBe("Tomorrow");
  const cancelled = { ...event, cancelledAt: at("03-01T09:00") };
  expect(eventWhenLabel(cancelled, Date.parse(event.startsAt))).toBe("Cancelled");
});

// 06:30 UTC is the second 1:30 AM of that night in New York. Read back from the typed text alone,
// it could come out as the first one, an hour earlier.
test("an event in the hour that the clocks repeat stays where it is when it is changed", () => {
  const startsAt = "2026-11-01T06:30:00.000Z";
  const event = anEvent({ startsAt, endsAt: "2026-11-01T08:30:00.000Z" });
  expect(valuesOf(fieldsOf(event), event)).toMatchObject({ startsAt, endsAt: event.endsAt });
});

// One moment seen from four zones. Berlin's long zone name begins with "Central" too, and Tokyo's
// is not among the known ones, so its short name is used.
test.each([
  ["America/New_York", "MON 2 MAR", "8:00 PM Eastern"],
  ["Pacific/Honolulu", "MON 2 MAR", "3:00 PM Hawaii"],
  ["Europe/Berlin", "TUE 3 MAR", "2:00 AM Central"],
  ["Asia/Tokyo", "TUE 3 MAR", "10:00 AM GMT+9"],
])("in %s it is %s, %s", (zone, tile, time) => {
  const startsAt = "2026-03-03T01:00:00.000Z";
  setZone(zone);
  // The space before AM or PM can be a narrow no-break one, so it is evened out before comparing.
  expect([eventDateTile(startsAt).join(" "), eventTimeLabel(startsAt).replace(/\s/g, " ")]).toEqual(
    [tile, time],
  );
});

test("a calendar gets each text as one line, whatever is in it", () => {
  const event = anEvent({
    title: "Chess; or not, \\o/",
    description: "One\r\ntwo\rthree\nfour",
    startsAt: "2026-03-03T01:00:00.000Z",
  });
  const lines = eventIcs(event, "Pond, north").split("\r\n");
  expect(lines.filter((line) => /^(?:DT(?:START|END)|SUMMARY|DESC|LOC|TRIG)/.test(line))).toEqual([
    "DTSTART:20260303T010000Z",
    "DTEND:20260303T040000Z",
    "SUMMARY:Chess\\; or not\\, \\\\o/",
    "DESCRIPTION:One\\ntwo\\nthree\\nfour",
    "LOCATION:Pond\\, north",
    "TRIGGER:-PT15M",
    "DESCRIPTION:Chess\\; or not\\, \\\\o/",
  ]);
  // The last piece is empty because the text ends with CRLF, and no single CR or LF may be left
  // inside a line.
  expect([lines.at(-1), lines.join("").match(/[\r\n]/)]).toEqual(["", null]);
});
