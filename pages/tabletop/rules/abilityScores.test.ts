/*
 * Tests the rules for ability scores as plain functions: the cost of bought scores, rolled dice,
 * raises from species and improvements, and the bonus of a background. Dice get a fixed source of
 * numbers, so their result is exact.
 */
import { expect, test } from "vitest";
import { aBackground, aClass, aSpecies, builderData } from "../../../tests/rulesReference";
import { asiLevels, backgroundBonusOk, finalScores, pointBuySpent, roll4d6 } from "./abilityScores";
import type { BuildChoices } from "./choices";
import type { AbilityBonuses } from "./vocabulary";

// A 15 costs 9, so three of them spend the whole 27. One 9 more makes 28, which is still returned:
// the function counts and leaves the budget to its caller. 7 and 16 have no price, and one such
// score makes the whole null.
test.each<[scores: number[], spent: number | null]>([
  [[8, 8, 8, 8, 8, 8], 0],
  [[15, 15, 15, 8, 8, 8], 27],
  [[15, 15, 15, 9, 8, 8], 28],
  [[7, 8, 8, 8, 8, 8], null],
  [[16, 8, 8, 8, 8, 8], null],
])("%j costs %s points", (scores, spent) => {
  expect(pointBuySpent(scores)).toBe(spent);
});

test("the best three of four dice count", () => {
  // Taken from the end: 0.2, 0.5, 0.99 and 0 give 2, 4, 6 and 1. Sorted, the 1 falls away and 6 +
  // 4 + 2 is 12.
  const values = [0, 0.99, 0.5, 0.2];
  expect(roll4d6(() => values.pop() ?? 0)).toEqual({ total: 12, dice: [6, 4, 2, 1] });
});

test("a species raises scores by the older rules alone, and nothing goes above 20", () => {
  const species = aSpecies({
    bonuses: { dex: 2 },
    subs: [{ id: "high", name: "Elf: High", traits: [], bonuses: { int: 1 } }],
  });
  const choices = {
    speciesId: "elf",
    subId: "high",
    classId: "",
    backgroundId: "",
    base: { str: 19, dex: 15, con: 10, int: 10, wis: 10, cha: 10 },
    bonus: { cha: 1 },
    asi: [
      { kind: "asi", plus: { str: 2 } },
      { kind: "feat", featId: "alert" },
    ],
  } as unknown as BuildChoices;
  // What holds under both sets of rules: 19 + 2 stops at 20, and charisma gets its 1 from `bonus`.
  // The feat raises nothing. The older rules add 2 to dexterity and, from the subspecies, 1 to
  // intelligence.
  const scores = { str: 20, dex: 15, con: 10, int: 10, wis: 10, cha: 11 };
  expect(finalScores(builderData({ species: [species] }), choices)).toEqual({
    ...scores,
    dex: 17,
    int: 11,
  });
  expect(finalScores(builderData({ species: [species], rules: "2024" }), choices)).toEqual(scores);
});

test.each<[bonus: AbilityBonuses, isOk: boolean]>([
  [{ str: 2, dex: 1 }, true],
  [{ str: 2, dex: 1, con: 0 }, true],
  [{ str: 1, dex: 1, con: 1 }, true],
  [{ str: 2, wis: 1 }, false],
  [{ str: 3 }, false],
  [{ str: 1, dex: 1 }, false],
  [{}, false],
])("a background of the newer rules gives %j: %s", (bonus, isOk) => {
  // Wisdom fails for not being named here, the other refusals for their sums. A 0 counts as not
  // raised, so `con: 0` does no harm.
  const background = aBackground({ abilities: ["str", "dex", "con"] });
  expect(backgroundBonusOk(background, bonus)).toBe(isOk);
  // A background that names no abilities accepts any bonus, even none.
  expect(backgroundBonusOk(aBackground(), bonus)).toBe(true);
});

test("an improvement counts from its level on", () => {
  // Level 8 itself counts, and level 3 comes before the first improvement at 4.
  expect([asiLevels(aClass(), 3), asiLevels(aClass(), 8)]).toEqual([[], [4, 8]]);
});
