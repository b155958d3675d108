import { expect, test } from "vitest";
import { starChartFor } from "./stars";

const NEWS = { chatting: false, voice: 2, news: true };

test("a constellation has a chart of its own, whose stars are its nebulas", () => {
  expect(starChartFor("abc", []).map(({ x, y, big }) => [x, y, big])).toEqual([
    [0.18, 0.151, true],
    [0.372, 0.654, false],
    [0.497, 0.783, false],
    [0.68, 0.655, false],
    [0.824, 0.371, false],
  ]);
  expect(starChartFor("abc", [NEWS])).toMatchObject([
    { big: true, bright: true },
    { big: false, bright: false },
    { big: false, bright: false },
  ]);
  expect(starChartFor("abc", Array(12).fill(NEWS))).toHaveLength(7);
});
