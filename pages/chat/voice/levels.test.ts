import { expect, test } from "vitest";
import { levelOf, toPeaks } from "./levels";

test.each([
  ["nothing", [], 48, [0]],
  ["fewer levels than bars", [0.1, 0.4, 0.2], 48, [25, 100, 50]],
  ["uneven stretches", [0.1, 0.2, 0.5, 0.1, 0.1, 0.1, 0.3], 3, [40, 100, 60]],
  ["a silent room", [0.01, 0], 48, [50, 0]],
])("the peaks of %s", (_, levels, bars, peaks) => {
  expect(toPeaks(levels, bars)).toEqual(peaks);
});

test("a level is four times the mean swing, and at most 1", () => {
  const swings = [0, 0.125, 0.9];
  expect(swings.map((swing) => levelOf(Float32Array.of(swing, -swing)))).toEqual([0, 0.5, 1]);
});
