import { expect, test } from "vitest";
import { aClass, aWizard } from "../../../../../../tests/rulesReference";
import { STANDARD_ARRAY } from "../../../../rules/abilityScores";
import { scoresBy } from "../../../../rules/vocabulary";
import { suggested, withFree, withPoint, withRaise } from "./changes";

test("the best values go to what the class wants, then to Constitution", () => {
  expect([
    suggested(STANDARD_ARRAY, aWizard()),
    suggested([9, 12, 16, 12, 12, 3], aClass()),
    suggested([], aClass()),
  ]).toEqual([
    { int: 0, con: 1, str: 2, dex: 3, wis: 4, cha: 5 },
    { str: 2, dex: 1, con: 3, int: 4, wis: 0, cha: 5 },
    {},
  ]);
});

test("no score is bought below 8, above 15 or beyond the points", () => {
  const spent = { str: 15, dex: 15, con: 15, int: 8, wis: 8, cha: 8 };
  const twoLeft = { ...spent, con: 14, int: 8 };
  expect([
    withPoint(
      scoresBy(() => 8),
      "str",
      -1,
    ),
    withPoint({ ...scoresBy(() => 8), str: 15 }, "str", 1),
    withPoint(spent, "int", 1),
    withPoint(twoLeft, "con", 1),
  ]).toEqual([null, null, null, spent]);
});

test("an improvement raises by two in all, and a species by one for each that it lets choose", () => {
  expect([
    withRaise({ str: 1 }, "dex", 1),
    withRaise({ str: 1, dex: 1 }, "con", 1),
    withRaise({ str: 2 }, "str", 1),
    withFree({ str: 1 }, "dex", 2),
    withFree({ str: 1, dex: 1 }, "con", 2),
    withFree({ str: 1, dex: 1 }, "dex", 2),
  ]).toEqual([
    { kind: "asi", plus: { str: 1, dex: 1 } },
    null,
    { kind: "asi", plus: { str: 1 } },
    { str: 1, dex: 1 },
    null,
    { str: 1, dex: 0 },
  ]);
});
