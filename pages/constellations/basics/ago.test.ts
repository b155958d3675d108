import { expect, test } from "vitest";
import { agoOrDate, daysAgo } from "./ago";

const NOW = Date.parse("2025-03-07T12:00:00.000Z");
const ago = (seconds: number) => new Date(NOW - seconds * 1000).toISOString();

test.each([
  [-5, "just now"],
  [59, "just now"],
  [60, "1 min ago"],
  [3599, "59 min ago"],
  [3600, "1 h ago"],
  [86_399, "23 h ago"],
  [86_400, "Mar 6"],
])("%i seconds ago reads %j", (seconds, text) => {
  expect(agoOrDate(ago(seconds), NOW)).toBe(text);
});

test.each([
  [-3, "1 min ago"],
  [59, "59 min ago"],
  [24 * 60 - 1, "23 h ago"],
  [24 * 60, "yesterday"],
  [48 * 60, "2 days ago"],
])("%i minutes back are %s", (minutes, expected) => {
  expect(daysAgo(ago(minutes * 60), NOW)).toBe(expected);
});
