/*
 * Checks how casting time, range and duration are shortened into one line, with empty parts left
 * out.
 */
import { expect, test } from "vitest";
import { spellLine } from "./spellLine";

// "1 actionable hint" stays whole because the word must end after "action"; "1 minute" names no
// action.
test.each([
  ["1 action", "150 feet", "Instantaneous", "Action · 150 ft"],
  ["1 bonus action", "Touch", "Up to 1 minute", "Bonus action · touch · 1 minute"],
  [
    "1 reaction, which you take when you fall",
    "Self (15-foot cone)",
    "Concentration, up to 1 minute",
    "Reaction · self (15-ft cone) · Concentration, up to 1 minute",
  ],
  ["1 minute", undefined, undefined, "1 minute"],
  ["1 actionable hint", "Sight", "", "1 actionable hint · Sight"],
  [undefined, undefined, undefined, ""],
])("%s, %s, %s reads %j", (castingTime, range, duration, line) => {
  expect(spellLine({ castingTime, range, duration })).toBe(line);
});
