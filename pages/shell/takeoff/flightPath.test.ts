import { expect, test } from "vitest";
import { flightPath } from "./flightPath";

test("the curve follows the window's size, in whole pixels", () => {
  expect(flightPath(640, 400)).toBe("M 60 330 C 210 390, 320 60, 740 55");
  expect(flightPath(1000, 700)).toBe("M 94 578 C 328 683, 500 105, 1156 96");
});
