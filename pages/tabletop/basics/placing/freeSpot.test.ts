import { expect, test } from "vitest";
import { DEFAULT_GRID, type MapPoint, type Placed } from "../../rules/map";
import { freeSpot } from "./freeSpot";

const MIDDLE: MapPoint = [735, 735];
const at = (x: number, y: number, cells = 1): Placed => ({ x, y, w: cells, h: cells });

test.each<[string, MapPoint, number, Placed[]]>([
  ["the cell in the middle", [700, 700], 1, []],
  ["the one up to the left when that is taken", [630, 630], 1, [at(700, 700)]],
  ["the next in that row", [700, 630], 1, [at(700, 700), at(630, 630)]],
  ["beside one that lies over it by two pixels", [700, 700], 1, [at(768, 700), at(700, 632)]],
  ["not beside one that lies over it by three", [630, 630], 1, [at(767, 700)]],
  ["room for two by two cells", [770, 630], 2, [at(700, 700)]],
  ["the middle again when all is full", [700, 700], 1, [at(-700, -700, 40)]],
])("a new token gets %s", (_, spot, cells, taken) => {
  expect(freeSpot(MIDDLE, cells, taken, DEFAULT_GRID)).toEqual(spot);
});
