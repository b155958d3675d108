import { render } from "@testing-library/react";
import { expect, test } from "vitest";
import { THEMES } from "../../../basics/map/looks";
import { DEFAULT_GRID, type MapPoint } from "../../../rules/map";
import { BuiltLayer } from "./BuiltLayer";

const points: MapPoint[] = [
  [0, 0],
  [70, 0],
];
const built = {
  floors: [{ id: "hall", points, material: "marble" }],
  walls: [{ id: "gate", points, layer: "upstairs", door: { state: "open" as const } }],
  objects: [],
  notes: [{ id: "plan", x: 0, y: 0, text: "", layer: "upstairs" }],
};

function show(only?: string) {
  const look = { built, grid: DEFAULT_GRID, theme: THEMES.stone, showNotes: true, only };
  const { container } = render(
    <svg>
      <title>Map</title>
      <BuiltLayer {...look} />
      <BuiltLayer {...look} />
    </svg>,
  );
  return (selector: string) => [...container.querySelectorAll<SVGElement>(selector)];
}

test.each([
  [undefined, []],
  ["", ["walls:gate"]],
  ["upstairs", ["floors:hall"]],
])("while somebody works on the layer %j, these step back: %j", (only, aside) => {
  const find = show(only);
  const pieces = find("[data-piece][opacity]").map((piece) => piece.dataset.piece);
  expect([...new Set(pieces)]).toEqual(aside);
});

test("an open door stands into the room, and each map has grounds of its own", () => {
  const find = show();
  expect(find("[data-piece='walls:gate'] path")[0]?.getAttribute("d")).toBe("M0 0L0 -63");
  const stones = find("pattern[id$=stone]").map(({ id }) => `url(#${id})`);
  const fills = find("polygon").map((floor) => floor.getAttribute("fill"));
  expect(fills).toEqual(stones);
  expect(new Set(fills).size).toBe(2);
});
