/*
 * Checks whom an area reaches: by distance, by layer and by who is asking, and how many at most.
 * Positions are given in cells around the target, and the results are compared by name and in
 * order.
 */
import { expect, test } from "vitest";
import type { Token } from "../../../../bridge/records/tabletop/Token";
import { aToken } from "../../../../tests/tabletopRecords";
import { DEFAULT_GRID } from "../../rules/map";
import { saveTargets } from "./saveTargets";

const CELL = DEFAULT_GRID.size;

/** So many cells from the target, which stands at 0, 0. */
const at = (name: string, x: number, y: number, more: Partial<Token> = {}) =>
  aToken({ id: name, name, x: x * CELL, y: y * CELL, ...more });

/**
 * At 10 feet Wick and Nib, 2 cells off, are in; Askew at about 2.83 and Far at 3 are out. Ogre is
 * two cells wide, so half its size reaches further in.
 */
const TOKENS = [
  at("Wick", 2, 0),
  at("Askew", 2, 2),
  at("Far", 3, 0),
  at("Ogre", 2, -0.5, { w: 2, h: 2 }),
  at("Target", 0, 0),
  at("Hidden", 1, 0, { layer: "gm" }),
  at("Rug", 0, 1, { layer: "map" }),
  at("Nib", 0, 2),
];

const reached = (tokens: Token[], feet: number, { isGm = false, targetId = "Target" } = {}) =>
  saveTargets({ tokens, grid: DEFAULT_GRID, isGm }, targetId, feet).map(({ name }) => name);

test("an area reaches the target, and by name all who stand in it, as far as I know of them", () => {
  expect(reached(TOKENS, 10)).toEqual(["Target", "Nib", "Ogre", "Wick"]);
  expect(reached(TOKENS, 10, { isGm: true })).toEqual(["Target", "Hidden", "Nib", "Ogre", "Wick"]);
  expect(reached(TOKENS, 0)).toEqual(["Target"]);
  // The layer filters spare the target itself, so even a token of the map can be one.
  expect(reached(TOKENS, 0, { targetId: "Rug" })).toEqual(["Rug"]);
  expect(reached(TOKENS, 10, { targetId: "gone" })).toEqual([]);
});

test("of a crowd, the target and 19 others are reached", () => {
  // Names run from Bat 10 to Bat 39, all with two digits, so sorting by name follows the numbers.
  // After the target there is room for 19, which ends at Bat 28.
  const crowd = Array.from({ length: 30 }, (_, count) => at(`Bat ${count + 10}`, 0, 0));
  const names = reached([...crowd, at("Target", 0, 0)], 5);
  expect([names.length, names[0], names.at(-1)]).toEqual([20, "Target", "Bat 28"]);
});
