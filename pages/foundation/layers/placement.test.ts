import { expect, test } from "vitest";
import { besideAnchor, insideWindow } from "./placement";

const WINDOW = { width: 1000, height: 700 };
const MENU = { width: 220, height: 200 };

test.each([
  ["with room", { x: 40, y: 50 }, MENU, { x: 40, y: 50 }],
  ["in the lower right corner", { x: 1000, y: 700 }, MENU, { x: 772, y: 492 }],
  ["larger than the window", { x: 40, y: 50 }, { width: 1200, height: 900 }, { x: 8, y: 8 }],
])("at the pointer, %s", (_, point, box, corner) => {
  expect(insideWindow(point, box, WINDOW)).toEqual(corner);
});

test.each([
  ["below it", 100, {}, { x: 500, y: 142 }],
  ["further away", 100, { gap: 8 }, { x: 500, y: 144 }],
  ["at its right edge", 100, { align: "end" }, { x: 316, y: 142 }],
  ["centred on it", 100, { align: "middle" }, { x: 408, y: 142 }],
  ["above, when there is no room below", 600, {}, { x: 500, y: 394 }],
  ["above, when asked", 300, { side: "above" }, { x: 500, y: 94 }],
  ["below, when there is no room above", 100, { side: "above" }, { x: 500, y: 142 }],
] as const)("beside a button: %s", (_, y, leaning, corner) => {
  expect(besideAnchor({ x: 500, y, width: 36, height: 36 }, MENU, WINDOW, leaning)).toEqual(corner);
});

test.each([
  [192, 8],
  [191, 191],
])("a menu at the right edge of a button at %i stands at %i", (x, left) => {
  const button = { x, y: 300, width: 36, height: 36 };
  expect(besideAnchor(button, MENU, WINDOW, { align: "end" }).x).toBe(left);
});
