/*
 * Checks the dice notation from the roll's text to its total, breakdown and natural 20 or 1. Each
 * test makes its own world and loads it with the faces to come, so that `throwDice` gives a known
 * result; a world with nothing loaded throws by chance.
 */
import { expect, test } from "vitest";
import { loadDice, throwDice } from "./world/dice";
import { createWorld } from "./world/world";

// Division rounds down: -3 / 2 gives -2, and times 4 that is -8. Dividing by zero gives 0.
test.each<[roll: string, faces: number[], breakdown: string, natural?: number]>([
  ["2d6+3", [3, 4], "(3 + 4) + 3 = 10"],
  ["8d6", [1, 2, 3, 4, 5, 6, 1, 2], "1 + 2 + 3 + 4 + 5 + 6 + 1 + 2 = 24"],
  ["4d6kh3", [2, 6, 2, 5], "6 + 2 + 5 (not 2) = 13"],
  ["4d6kl1", [2, 6, 1, 5], "1 (not 2, 6, 5) = 1"],
  ["4d6d1", [3, 6, 1, 5], "3 + 6 + 5 (not 1) = 14"],
  ["3d6dh2", [3, 6, 4], "3 (not 6, 4) = 3"],
  ["2d6k0", [3, 6], "0 (not 3, 6) = 0"],
  ["2d6!", [6, 6, 1, 4], "6 + 6 + 1 + 4 = 17"],
  ["2d6!>4k2", [5, 2, 3], "5 + 3 (not 2) = 8"],
  ["2d6r<3", [1, 2, 3, 4], "3 + 4 = 7"],
  ["2d6ro<3", [1, 2, 3], "2 + 3 = 5"],
  ["3d6min2max5", [1, 6, 3], "2 + 5 + 3 = 10"],
  ["3d10>=8", [8, 3, 10], "8, 3, 10 = 2"],
  ["2dF-2d4", [-1, 1, 2, 4], "(-1 + 1) - (2 + 4) = -6"],
  ["-d4/2*(2d4+1)", [3, 1, 2], "-3 / 2 * ((1 + 2) + 1) = -8"],
  ["7/(d4-d4)", [2, 2], "7 / (2 - 2) = 0"],
  ["adv+5", [4, 20], "20 (not 4) + 5 = 25", 20],
])("%s, when the dice show %j", (roll, faces, breakdown, natural = undefined) => {
  const world = createWorld();
  // The 99 lies behind the expected faces. If the roll took one die too many or too few, the d100
  // below would not show it.
  loadDice(world, ...faces, 99);
  const thrown = throwDice(world, roll);
  expect([thrown.breakdown, thrown.natural ?? undefined]).toEqual([breakdown, natural]);
  // Nobody threw a die too many.
  expect(throwDice(world, "d100").total).toBe(99);
});

test("dice that explode stop in the end, and every face comes up", () => {
  const world = createWorld();
  // Every loaded die is a six and would explode for ever. The two dice thrown get a hundred more,
  // then it stops with sixes to spare.
  loadDice(world, ...Array(200).fill(6));
  expect(throwDice(world, "2d6!").dice).toHaveLength(102);
  const other = createWorld();
  const faces = new Set(Array.from({ length: 300 }, () => throwDice(other, "dF").total));
  expect([...faces].sort()).toEqual([-1, 0, 1]);
});

test("tells of a natural 20 or 1 by the dice that count", () => {
  const world = createWorld();
  loadDice(world, 20, 1);
  // The dropped 20 is still marked as a crit, but `natural` follows the kept 1.
  expect(throwDice(world, "dis # Stealth")).toEqual({
    expression: "dis # Stealth",
    label: "Stealth",
    total: 1,
    breakdown: "1 (not 20) = 1",
    dice: [
      { kept: false, crit: true, fumble: false },
      { kept: true, crit: false, fumble: true },
    ],
    natural: 1,
  });
  expect(() => throwDice(world, "d1")).toThrow("Dice can have 2 to 1000 sides.");
});
