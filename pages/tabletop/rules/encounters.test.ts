import { expect, test } from "vitest";
import { cpuTime } from "../../../tests/cpuTime";
import { encounterDifficulty, legendaryInfo } from "./encounters";
import { normalizeSheet } from "./normalizeSheet";

const entry = (name: string, text = "") => ({ name, text });
const monster = (...legendary: object[]) => normalizeSheet({ monster: { legendary } }).monster;

test("reads what a legendary creature does between turns", () => {
  const wing = entry("Wing Attack (Costs 2 Actions)");
  const dragon = monster(
    entry("Legendary Actions", "The dragon can take 5 legendary actions."),
    entry("Detect"),
    wing,
    entry("Roar", "Loud (cost 3 action)."),
    entry("(Costs 2 Actions)"),
  );
  const options = [
    { name: "Detect", cost: 1 },
    { name: "Wing Attack", cost: 2 },
    { name: "Roar", cost: 3 },
  ];
  expect([null, monster(), dragon, monster(wing)].map(legendaryInfo)).toEqual([
    null,
    null,
    { perRound: 5, options },
    { perRound: 3, options: options.slice(1, 2) },
  ]);
});

test("a long run of blanks takes no longer than any other text", () => {
  const waiting = monster(entry("Wait"));
  for (const each of waiting?.legendary ?? []) each.text = " ".repeat(200_000);
  expect(cpuTime(() => legendaryInfo(waiting))).toBeLessThan(1000);
});

test("weighs monsters against a party", () => {
  const rate = (...monsterXp: number[]) => encounterDifficulty([1, 0, 1, 1.4], monsterXp);
  expect(rate(100, -50, 150)).toEqual({
    xp: 250,
    label: "Moderate",
    thresholds: [
      { label: "Low", xp: 200 },
      { label: "Moderate", xp: 300 },
      { label: "High", xp: 400 },
    ],
  });
  expect([0, 100, 200, 201, 350, 400, 450].map((xp) => rate(xp).label)).toEqual([
    "Nothing yet",
    "Low",
    "Low",
    "Moderate",
    "High",
    "High",
    "Beyond high",
  ]);
  expect(encounterDifficulty([25], []).thresholds[2]).toEqual({ label: "High", xp: 22_000 });
  expect(encounterDifficulty([], [10]).label).toBe("Beyond high");
});
