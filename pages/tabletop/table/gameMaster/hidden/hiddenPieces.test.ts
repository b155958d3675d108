import { expect, test } from "vitest";
import { hideLayers } from "../../../basics/map/layers";
import { hiddenPieces, showEverything, showPieces, unseenCount } from "./hiddenPieces";

const points = [
  [0, 0],
  [70, 0],
  [70, 70],
];
const hidden = true;

/** With what this version doesn't know, which has to stay. */
const map = {
  floors: [
    { id: "cellar", points, material: "wood", hidden },
    { id: "hall", points, material: "stone" },
  ],
  walls: [{ id: "door", points, door: { state: "locked", key: "brass" }, hidden }],
  objects: [
    { id: "chest", kind: "chest", layer: "loot" },
    { id: "idol", kind: "idol", hidden, curse: "hiccups" },
  ],
  notes: [{ id: "trap", text: "Ouch", hidden }],
  terrain: [{ id: "lake", kind: "water", points, hidden }],
  layers: [{ id: "loot", name: "Loot", hidden, color: "gold" }],
  weather: "drizzle",
};

test("lists what is hidden by itself, and counts what lies on a hidden layer too", () => {
  expect(hiddenPieces(map).map(({ name }) => name)).toEqual(["Wood room", "Door", "idol", "Water"]);
  expect(unseenCount(map)).toBe(5);
  expect(unseenCount(hideLayers(map, () => false))).toBe(4);
});

test("shows one piece or everything, and leaves all else as the server has it", () => {
  const { hidden: _, ...idol } = map.objects[1] as Record<string, unknown>;
  const shown = showPieces(map, [{ kind: "objects", id: "idol" }]);
  expect(shown).toEqual({ ...map, objects: [map.objects[0], idol] });

  const all = showEverything(map);
  expect([hiddenPieces(all), unseenCount(all)]).toEqual([[], 0]);
  expect(all).toMatchObject({
    notes: map.notes,
    layers: [{ id: "loot", name: "Loot", color: "gold" }],
    weather: "drizzle",
  });
  expect(hideLayers(all, (id) => id === "loot")).toMatchObject({ layers: map.layers });
});
