// What waits behind the cellar: a night in the woods, and the country around them.
import { DEFAULT_GRID } from "../../../../pages/tabletop/rules/map";
import { FOREST_SIZE } from "../../media/forestMap";
import type { NewScene } from "../../world/tabletop/scenes";
import { draw, floor, inPixels, things } from "./draw";

/**
 * Takes its size from the forest map, so the scene follows when that picture changes size. The
 * grid keeps the default cell and changes just its colour and opacity.
 */
export const FORD: NewScene = {
  name: "The Ford at Midnight",
  widthPx: FOREST_SIZE.width,
  heightPx: FOREST_SIZE.height,
  theme: "night",
  grid: { ...DEFAULT_GRID, color: "#ffffff", opacity: 0.1 },
};

const LAND = inPixels(
  [1, 3],
  [6, 1],
  [14, 1.4],
  [21, 2.6],
  [23, 8],
  [20, 14],
  [11, 15],
  [3, 13.4],
  [1.2, 8],
);
const LAKE = inPixels([9, 6.4], [12, 5.4], [14.6, 6.8], [14.2, 9.4], [11.4, 10.4], [9, 9]);
/**
 * Lies wholly within the outline of the lake, and comes after the water in the list of floors.
 */
const ISLAND = inPixels([11, 7.2], [12.2, 6.8], [12.9, 7.7], [12.2, 8.5], [11.1, 8.3]);
/**
 * Its first two corners, [14, 1.4] and [21, 2.6], are also corners of LAND. Move the coast there
 * and these must move with it.
 */
const PEAKS = inPixels([14, 1.4], [21, 2.6], [22, 5.4], [17.6, 5.8], [14.6, 4]);
/**
 * Meets the coast of LAND at [3, 13.4] and [11, 15], so those corners belong together too.
 */
const BEACH = inPixels([3, 13.4], [2, 10.6], [6.6, 11.2], [11, 13], [11, 15]);

/**
 * LAKE and PEAKS serve both as floors and as terrain, so what is seen and what slows the party
 * keep the same outline. They are the same arrays, not copies: changing one in place would change
 * both. The places of objects and notes are in cells, since things and draw convert them.
 */
export const COUNTRY: NewScene = {
  name: "The Long Way Round",
  widthPx: 1680,
  heightPx: 1120,
  theme: "night",
  grid: { ...DEFAULT_GRID, type: "hex", opacity: 0.35 },
  built: draw({
    floors: [
      floor("grass", LAND),
      floor("snow", PEAKS),
      floor("sand", BEACH),
      floor("water", LAKE),
      floor("grass", ISLAND),
    ],
    objects: [
      ...things("tree", [
        [3, 4],
        [4.2, 3.2],
        [5.4, 4.4],
        [4, 5.2],
        [6.6, 3],
        [2.6, 6.4],
        [7.4, 4.6],
      ]),
      ...things("tree", [
        [16, 10.2],
        [17.4, 11],
        [18.2, 9.4],
        [15.6, 11.8],
        [19.2, 10.8],
      ]),
      ...things("rock", [
        [16.2, 2.8],
        [18, 3.4],
        [19.6, 3.2],
        [17.4, 4.4],
      ]),
      ...things("campfire", [[8, 11]]),
      ...things("tree", [[11.2, 7]]),
    ],
    terrain: [
      { kind: "water", points: LAKE },
      { kind: "difficult", points: PEAKS },
    ],
    notes: [
      [13.2, 8.4, "The island is a turtle. She is a light sleeper."],
      [18.4, 5.2, "Whoever shouts here hears it again in spring."],
    ],
  }),
};
