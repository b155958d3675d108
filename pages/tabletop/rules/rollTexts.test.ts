/*
 * Holds the rewriting of roll texts for critical hits and bonuses to exact results, and has the
 * dice parser accept each doubled text, so that no rewrite yields a roll that can't be read.
 */
import { expect, test } from "vitest";
import { cpuTime } from "../../../tests/cpuTime";
import { parseDice } from "./dice";
import { critDice, withBonus } from "./rollTexts";

// "4dF" stays because only a digit or "%" after the "d" makes it match.
test.each([
  ["1d8+3", "2d8+3"],
  ["d6", "2d6"],
  ["D%", "2d%"],
  ["2d6+1d4", "4d6+2d4"],
  ["4d6kh3", "8d6kh3"],
  ["4dF+2", "4dF+2"],
  ["2 d6", "4d6"],
  ["2d6 + d 4", "4d6 + 2d 4"],
  ["4d6 d1", "8d6 d1"],
  ["4d6!d1", "8d6!d1"],
  ["[[3+(1d8)]]", "3+(2d8)"],
  ["1d8[d6 of fire]*d4 # 2d6", "2d8[d6 of fire]*2d4 # 2d6"],
])("a critical hit makes %s %s", (text, crit) => {
  expect(critDice(text)).toBe(crit);
  expect(parseDice(crit).ok).toBe(true);
});

test.each([
  ["1d8", 0, "1d8"],
  ["1d8", -1, "1d8-1"],
  ["1d20", 7, "1d20+7"],
  ["1d8 # fire", 3, "1d8+3 # fire"],
  ["1d8[#1]", 3, "1d8[#1]+3"],
  ["[[1d8]]", 3, "1d8+3"],
])("%s and %i make %s", (text, bonus, sum) => {
  expect(withBonus(text, bonus)).toBe(sum);
});

// An unclosed bracket or a long run of blanks would show a pattern that backtracks.
test("a text without an end of blanks or labels takes no longer than it is", () => {
  const texts = ["[", "+ ", " ", "1", "d", "#"].map((part) => part.repeat(100_000));
  expect(cpuTime(() => texts.map(critDice))).toBeLessThan(1000);
});
