import { expect, test } from "vitest";
import { besideSidebar } from "./placement";

test.each([
  ["in the middle", 300, { x: 310, y: 280, pointer: 40 }],
  ["near the top", 10, { x: 310, y: 12, pointer: 18 }],
  ["near the bottom", 660, { x: 310, y: 348, pointer: 332 }],
  ["scrolled out of the window", 900, { x: 310, y: 348, pointer: 522 }],
])("a card beside a bubble %s", (_, top, place) => {
  expect(
    besideSidebar({ top, height: 40 }, { right: 300 }, { height: 540 }, { height: 900 }),
  ).toEqual(place);
});
