import { expect, test } from "vitest";
import { statusClearChoiceFor, statusClearEndsAt, statusEndsLine } from "./statusExpiry";
import { MINUTE_MS } from "./zones";

test.each([
  ["4h", "2026-01-14T10:00:00.5Z", "UTC", "2026-01-14T14:00:00.5Z"],
  ["today", "2026-01-31T10:00+05:45", "Asia/Kathmandu", "2026-02-01T00:00+05:45"],
  ["week", "2026-12-28T00:00+13:00", "Pacific/Auckland", "2027-01-04T00:00+13:00"],
  ["week", "2026-03-08T01:00-05:00", "America/New_York", "2026-03-09T00:00-04:00"],
  // The clocks skip midnight, west and east of Greenwich.
  ["today", "2024-09-07T12:00-04:00", "America/Santiago", "2024-09-08T01:00-03:00"],
  ["today", "2024-03-30T12:00+02:00", "Asia/Beirut", "2024-03-31T01:00+03:00"],
  // They fall back from midnight, and to it.
  ["today", "2024-04-06T12:00-03:00", "America/Santiago", "2024-04-07T00:00-04:00"],
  ["today", "2024-11-02T12:00-04:00", "America/Havana", "2024-11-03T00:00-04:00"],
] as const)("%s, chosen at %s in %s, ends at %s", (choice, now, zone, end) => {
  expect(statusClearEndsAt(choice, Date.parse(now), zone)).toBe(Date.parse(end));
});

test.each([
  [null, "Stays until you change it"],
  ["soon", "Stays until you change it"],
  ["2026-01-15T00:00+09:00", "Clears tonight at midnight"],
  ["2026-01-19T00:00+09:00", "Clears Sunday night at midnight"],
  ["2026-01-14T00:00+09:00", "Clears at 12:00 AM (in 1 minute)"],
  ["2026-01-14T14:59+09:00", "Clears at 2:59 PM (in 59 minutes)"],
  ["2026-01-14T15:00+09:00", "Clears at 3:00 PM (in 1 hour)"],
  ["2026-01-14T16:30+09:00", "Clears at 4:30 PM (in about 3 hours)"],
])("on a Wednesday at two, %s reads %s", (end, line) => {
  const now = Date.parse("2026-01-14T14:00+09:00");
  const read = statusEndsLine(end, now, { timeZone: "Asia/Tokyo", locale: "en-US" });
  expect(read.replace(/\s/g, " ")).toBe(line);
});

test("a stored end picks the choice that gave it, or else the nearest", () => {
  const day = (date: number, hour = 0) => new Date(2026, 0, date, hour).getTime();
  const [wednesday, sunday] = [day(14, 9), day(18, 9)];
  const ahead = [45, 46, 150, 151].map((minutes) => wednesday + minutes * MINUTE_MS);
  const choices = [null, day(15), day(19), ...ahead].map((end) =>
    statusClearChoiceFor(end, wednesday),
  );
  expect(choices).toEqual(["never", "today", "week", "30m", "1h", "1h", "4h"]);
  expect(statusClearChoiceFor(day(19), sunday)).toBe("today");
});
