/*
 * Checks the words for a photo's time at each border between wordings, with and without a chat's
 * name.
 */
import { expect, test } from "vitest";
import { photoSubtitle } from "./photos";

/**
 * Half past midnight on March 11 (months count from 0), so 9:05 PM is "Yesterday" after less than
 * four hours.
 */
const NOW = new Date(2026, 2, 11, 0, 30);

test.each([
  [new Date(2026, 2, 11, 0, 5), "Today 12:05 AM"],
  [new Date(2026, 2, 10, 21, 5), "Yesterday 9:05 PM"],
  [new Date(2026, 2, 8, 12, 0), "Sunday 12:00 PM"],
  [new Date(2026, 2, 5, 23, 59), "Thursday 11:59 PM"],
  [new Date(2026, 2, 4, 0, 0), "Mar 4, 12:00 AM"],
  [new Date(2025, 11, 31, 9, 30), "Dec 31, 2025, 9:30 AM"],
  [new Date(2026, 2, 12, 8, 0), "Mar 12, 8:00 AM"],
])("a photo of %s", (time, expected) => {
  expect(photoSubtitle(time.toISOString(), null, NOW)).toBe(expected);
  expect(photoSubtitle(time.toISOString(), "Bakers", NOW)).toBe(`${expected} · in Bakers`);
});
