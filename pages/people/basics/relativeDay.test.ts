import { expect, test, vi } from "vitest";
import { relativeDay } from "./relativeDay";

vi.stubEnv("TZ", "America/New_York");

/** Just after midnight, three days after the clocks were changed. */
const NOW = new Date(2025, 2, 12, 0, 10);
const daysAgo = (days: number, hour = 12) => new Date(2025, 2, 12 - days, hour);

test.each([
  [daysAgo(-1), "today"],
  [daysAgo(0, 0), "today"],
  [daysAgo(1, 23), "yesterday"],
  [daysAgo(2, 0), "Monday"],
  [daysAgo(6, 0), "Thursday"],
  [daysAgo(7, 23), "Mar 5"],
  [daysAgo(300), "May 16"],
  [daysAgo(301), "May 15, 2024"],
])("%s is %j", (day, expected) => {
  expect(relativeDay(day.toISOString(), NOW.getTime())).toBe(expected);
});
