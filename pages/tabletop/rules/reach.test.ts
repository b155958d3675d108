/*
 * Checks how reach is read from sheets and from single attacks, how distance is measured between
 * tokens, and how the two decide whether a target can be hit. Tokens are placed in map units, 70
 * to a cell of 5 feet. The last test runs the whole path, from the written range to the sentence
 * for the attacker.
 */
import { expect, test } from "vitest";
import { DEFAULT_GRID } from "./map";
import { normalizeSheet } from "./normalizeSheet";
import { checkRange, reachOf, reachOfAttack, reachText, tokenDistanceFt } from "./reach";

test("a creature reaches as far as its longest attack", () => {
  const noted = (notes: string) => normalizeSheet({ attacks: [{ name: "Whip", notes }] });
  const text = "Melee Attack: Reach 10 ft., one target.";
  const sheets = [
    null,
    ...["", "reach 15 ft", "reach10 ft", "reach 40ft", "reach 0 ft"].map(noted),
    normalizeSheet({ monster: { actions: [{ name: "Bite", text }] } }),
  ];
  // "reach10 ft" lacks the blank and counts as nothing written, 40 is cut to 30, and 0 is raised
  // to 5.
  expect(sheets.map(reachOf)).toEqual([5, 5, 15, 5, 30, 5, 10]);
});

test.each<[kind: "melee" | "ranged" | "spell", range: string, reach: unknown[], text: string]>([
  ["melee", "", [5, null, null], "reach 5 ft"],
  ["melee", "Reach 10 ft", [10, null, null], "reach 10 ft"],
  ["melee", "10 ft", [10, null, null], "reach 10 ft"],
  ["melee", "20 / 60 ft", [5, 20, 60], "reach 5 ft, range 20/60 ft"],
  ["melee", "reach 10 ft or 20/60", [10, 20, 60], "reach 10 ft, range 20/60 ft"],
  ["ranged", "80/320 ft", [null, 80, 320], "range 80/320 ft"],
  ["ranged", "30 ft", [null, 30, 30], "range 30 ft"],
  ["spell", "Touch", [5, null, null], "reach 5 ft"],
  ["spell", "Self", [null, Infinity, Infinity], "any distance"],
])("a %s attack of “%s”", (kind, range, [melee, normal, long], text) => {
  const reach = reachOfAttack({ kind, range });
  expect(reach).toEqual({ melee, normal, long });
  expect(reachText(reach)).toBe(text);
});

const at = (x: number, y: number, cells = 1) => ({ x, y, w: cells, h: cells });

test("neighbours are one cell apart", () => {
  const goblin = at(140, 140);
  // The fourth is two cells wide and ends at 140, where the goblin begins. The last leaves a gap
  // of 35, half a cell, which rounds up to a whole one.
  const others = [at(140, 140), at(210, 140), at(210, 210), at(0, 70, 2), at(280, 0), at(245, 140)];
  expect(others.map((other) => tokenDistanceFt(goblin, other, DEFAULT_GRID))).toEqual([
    5, 5, 5, 5, 10, 10,
  ]);
  // Zeros in the grid fall back to 70 units and 5 feet.
  expect(tokenDistanceFt(goblin, at(280, 140), { size: 0, feet: 0 })).toBe(10);
});

test("tells who is too far away, and who can be hit at a disadvantage", () => {
  const check = (range: string, feet: number, name = "Goblin") => {
    const reach = reachOfAttack({ kind: range ? "ranged" : "melee", range });
    const target = { ...at((feet / 5) * 70, 0), name };
    // The last value of the result is `dis` for a target in range and `why` for one that is not.
    return Object.values(checkRange(reach, at(0, 0), target, DEFAULT_GRID, "Longbow")).at(-1);
  };
  expect([
    check("150/600", 150),
    check("150/600", 155),
    check("150/600", 605),
    check("sight", 1e6),
    check("", 10, ""),
  ]).toEqual([
    false,
    true,
    "Out of range: Goblin is 605 ft away (Longbow: range 150/600 ft).",
    false,
    "Out of range: that token is 10 ft away (Longbow: reach 5 ft).",
  ]);
});
