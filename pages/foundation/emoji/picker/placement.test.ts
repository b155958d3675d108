/*
 * Checks the panel's place against a stubbed window and an anchor of 32 by 32 pixels.
 */
import { afterEach, expect, test, vi } from "vitest";
import { placeNear } from "./placement";

afterEach(() => vi.unstubAllGlobals());

// In the first case the top is 600 - 444 - 8 = 148, and the left is 732 - 368 = 364.
test.each([
  ["above its anchor", [700, 600], 1000, { top: 148, left: 364, height: 444 }],
  ["below an anchor at the top left", [20, 20], 1000, { top: 60, left: 20, height: 444 }],
  ["inside a low window", [990, 200], 400, { top: 8, left: 624, height: 384 }],
  ["at the centre without an anchor", undefined, 1000, { top: 48, left: 132, height: 444 }],
])("the panel stands %s", (_where, corner, windowHeight, place) => {
  vi.stubGlobal("innerWidth", 1000);
  vi.stubGlobal("innerHeight", windowHeight);
  const anchor = corner && {
    getBoundingClientRect: () => new DOMRect(corner[0], corner[1], 32, 32),
  };
  expect(placeNear(anchor)).toEqual({ ...place, width: 368 });
});
