/*
 * Pins how hidden characters, odd blanks, long names and values that are no text are treated.
 */
import { expect, test } from "vitest";
import { cleanGameName } from "./gameNames";

// The cut follows the trim, so a shortened name may end in a blank.
test.each([
  [" Star\u202E \u00A0\u2028Farm\u0085 ", "Star Farm"],
  ["Star\tFarm", "StarFarm"],
  ["🎮".repeat(70), "🎮".repeat(64)],
  [`${"a".repeat(63)} b`, `${"a".repeat(63)} `],
  ["\u0000\u200B \uFEFF", null],
  [7, null],
])("game name %# is cleaned", (name, cleaned) => {
  expect(cleanGameName(name)).toBe(cleaned);
});
