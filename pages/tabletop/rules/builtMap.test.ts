/*
 * Checks that what players get of a map carries neither hidden pieces nor a trace of the hiding.
 */
import { expect, test } from "vitest";
import { type BuiltMap, pieceHidden, shownToPlayers } from "./builtMap";

const points: [number, number][] = [
  [0, 0],
  [70, 0],
];
const wall = { id: "w1", points };
const layers = [
  { id: "l1", name: "Trap room", hidden: true as const },
  { id: "l2", name: "Yard" },
];

test("players see nothing that is hidden, and no word of it", () => {
  const map: BuiltMap = {
    floors: [],
    walls: [
      wall,
      { ...wall, id: "w2", hidden: true },
      { ...wall, id: "w3", layer: "l1" },
      { ...wall, id: "w4", layer: "l2" },
      { ...wall, id: "w5", layer: "gone" },
    ],
    objects: [],
    notes: [{ id: "n1", x: 0, y: 0, text: "The villain" }],
    layers,
  };
  const shown = {
    floors: [],
    walls: [wall, { ...wall, id: "w4" }, { ...wall, id: "w5" }],
    objects: [],
    notes: [],
  };
  // Strict equality also fails on keys that are undefined, so layer, hidden and layers have to be
  // gone altogether. A layer that does not exist hides nothing, which is why w5 stays.
  expect(shownToPlayers(map)).toStrictEqual(shown);
  expect(shownToPlayers({ ...map, terrain: [] })).toStrictEqual(shown);
  const marsh = { id: "t1", kind: "water" as const, points, hidden: true as const };
  // Terrain that held something keeps its key even when all of it is hidden; an empty list loses
  // it.
  expect(shownToPlayers({ ...map, terrain: [marsh] })).toStrictEqual({ ...shown, terrain: [] });
  // Without the list of layers there is no telling that l1 is hidden.
  expect(pieceHidden({ layer: "l1" })).toBe(false);
});
