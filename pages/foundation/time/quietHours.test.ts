import { expect, test } from "vitest";
import { inQuietHours } from "./quietHours";

test.each([
  ["22:00", "08:00", "UTC", ["22:00", "23:30", "00:00", "07:59"]],
  ["08:00", "17:00", "UTC", ["08:00", "13:00"]],
  ["22:00", "08:00", "Asia/Tokyo", ["13:00", "17:00", "21:59", "22:00"]],
  ["08:00", "17:00", "Moon/Crater", ["08:00", "13:00"]],
  ["08:00", "08:00", "UTC", []],
  ["7:00", "17:00", "UTC", []],
  ["08:00", "24:00", "UTC", []],
])("%s to %s in %s is quiet at %j UTC", (from, to, tz, quiet) => {
  const times = ["08:00", "13:00", "17:00", "21:59", "22:00", "23:30", "00:00", "07:59"];
  const isQuiet = (time: string) =>
    inQuietHours({ from, to, tz, calls: false }, Date.parse(`2026-01-15T${time}:30Z`));
  expect(times.filter(isQuiet)).toEqual(quiet);
});
