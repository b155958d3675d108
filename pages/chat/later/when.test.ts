import { afterAll, expect, test, vi } from "vitest";
import { localInputValue } from "../../foundation/time/inputs";
import { scheduledWhenLabel, sendLaterChoices } from "./when";

// In 2026 its clocks go forward on March 8 and back on November 1.
vi.stubEnv("TZ", "America/New_York");
afterAll(() => vi.unstubAllEnvs());

test.each([
  [
    "a Monday, in time for tonight",
    "03-02T19:29",
    "03-02T20:29 03-02T20:00 03-03T09:00 03-03T13:00 03-09T09:00",
  ],
  ["a Sunday, too late for it", "05-31T19:30", "05-31T20:30 06-01T09:00 06-01T13:00 06-01T09:00"],
  ["the eve of the short day", "03-07T23:30", "03-08T00:30 03-08T09:00 03-08T13:00 03-09T09:00"],
  ["the long day", "11-01T00:15", "11-01T01:15 11-01T20:00 11-02T09:00 11-02T13:00 11-02T09:00"],
])("the choices on %s", (_, now, times) => {
  const choices = sendLaterChoices(new Date(`2026-${now}`));
  expect(choices.map(({ at }) => localInputValue(at))).toEqual(
    times.split(" ").map((time) => `2026-${time}`),
  );
});

test.each([
  ["11-01T00:15", "11-01T23:50", "Today, 11:50 PM"],
  ["11-01T00:15", "11-02T23:50", "Tomorrow, 11:50 PM"],
  ["03-07T23:30", "03-08T09:00", "Tomorrow, 9:00 AM"],
  ["03-07T23:30", "03-09T00:05", "Mon, Mar 9, 12:05 AM"],
  ["03-07T23:30", "03-06T09:00", "Fri, Mar 6, 9:00 AM"],
])("at %s, %s is called %s", (now, time, label) => {
  const told = scheduledWhenLabel(new Date(`2026-${time}`).toISOString(), new Date(`2026-${now}`));
  expect(told.replace(/\s/g, " ")).toBe(label);
});
