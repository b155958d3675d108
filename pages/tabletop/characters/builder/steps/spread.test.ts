import { expect, test } from "vitest";
import type { Ability, AbilityBonuses } from "../../../rules/vocabulary";
import { place, type Raise } from "./spread";

test.each<[string, AbilityBonuses, Raise, Ability, AbilityBonuses | null]>([
  ["the other stays", { dex: 2, int: 1 }, 2, "cha", { cha: 2, int: 1 }],
  ["the other makes way", { dex: 2, int: 1 }, 2, "int", { int: 2, dex: 1 }],
  ["so does the larger one", { dex: 2, int: 1 }, 1, "dex", { dex: 1, int: 2 }],
  ["nothing was placed before", {}, 1, "int", { int: 1, dex: 2 }],
])("a raise is placed: %s", (_, bonus, raise, at, placed) => {
  expect(place(["dex", "int", "cha"], bonus, raise, at)).toEqual(placed);
});

test("there is no room for two raises on one ability", () => {
  expect(place(["dex"], { dex: 2 }, 1, "dex")).toBe(null);
});
