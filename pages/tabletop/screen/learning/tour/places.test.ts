import { expect, test } from "vitest";
import { type Box, cardFor, ringFor } from "./places";

const WINDOW = { width: 1000, height: 700 };

test.each<[string, Box | null, [x: number, y: number], Box]>([
  ["none on screen", null, [290, 230], { x: 500, y: 350, width: 0, height: 0 }],
  [
    "a button on the left",
    { x: 6, y: 190, width: 40, height: 40 },
    [60, 190],
    { x: 2, y: 186, width: 48, height: 48 },
  ],
  [
    "a panel on the right, down to the corner of the window",
    { x: 680, y: 550, width: 320, height: 150 },
    [246, 420],
    { x: 676, y: 546, width: 322, height: 152 },
  ],
  [
    "a large one",
    { x: 52, y: 56, width: 628, height: 644 },
    [76, 80],
    { x: 48, y: 52, width: 636, height: 646 },
  ],
  [
    "one beside which there is no room",
    { x: 260, y: 4, width: 420, height: 300 },
    [568, 12],
    { x: 256, y: 2, width: 428, height: 306 },
  ],
])("ring and card of a place: %s", (_, place, [x, y], ring) => {
  expect([cardFor(place, WINDOW), ringFor(place, WINDOW)]).toEqual([{ x, y }, ring]);
});
