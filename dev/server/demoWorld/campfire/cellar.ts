// Where the lamplighters kept what must not go out.
import type { NewScene } from "../../world/tabletop/scenes";
import { draw, floor, inPixels, room, things, wall } from "./draw";

const SECRET = "l0";

const POOL = inPixels(
  [13.5, 8.6],
  [16.8, 8.4],
  [18, 9.8],
  [17.8, 12.4],
  [16.4, 13.6],
  [13.8, 13.4],
  [12.9, 11.8],
  [12.8, 9.8],
);

const built = draw({
  layers: [{ id: SECRET, name: "Trap room", hidden: true }],
  floors: [
    floor("dirt", room(1, 2, 7, 7)),
    floor("wood", room(1, 9, 7, 6)),
    floor("stone", room(8, 11, 3, 2)),
    floor("stone", room(11, 7, 8, 8)),
    floor("tile", room(11, 1, 8, 6)),
    floor("water", POOL),
    floor("cave", room(19, 2, 4, 4), SECRET),
  ],
  walls: [
    wall([
      [4, 9],
      [1, 9],
      [1, 2],
      [8, 2],
      [8, 11],
    ]),
    wall(
      [
        [4, 9],
        [5, 9],
      ],
      "closed",
    ),
    wall([
      [5, 9],
      [8, 9],
    ]),
    wall([
      [1, 9],
      [1, 15],
      [8, 15],
      [8, 13],
      [11, 13],
      [11, 15],
      [19, 15],
      [19, 7],
      [16, 7],
    ]),
    wall(
      [
        [8, 11],
        [8, 13],
      ],
      "open",
    ),
    wall([
      [8, 11],
      [11, 11],
      [11, 7],
      [14, 7],
    ]),
    wall(
      [
        [14, 7],
        [16, 7],
      ],
      "locked",
    ),
    wall([
      [11, 7],
      [11, 1],
      [19, 1],
      [19, 7],
    ]),
    wall(
      [
        [19, 2],
        [23, 2],
        [23, 6],
        [19, 6],
      ],
      undefined,
      SECRET,
    ),
    wall(
      [
        [19, 4],
        [19, 5],
      ],
      "closed",
      SECRET,
    ),
  ],
  objects: [
    ...things("stairs", [[1.2, 13.7]]),
    ...things("table", [[3, 11.4]]),
    ...things("barrel", [
      [7, 9.2],
      [6.2, 9.2],
      [7, 10],
      [1.2, 9.2],
      [1.2, 10],
    ]),
    ...things("rock", [
      [8.9, 11.9],
      [9.6, 11.1],
    ]),
    ...things("pillar", [
      [11.9, 7.7],
      [17.9, 7.7],
      [11.9, 13.9],
      [17.9, 13.9],
    ]),
    ...things("statue", [[14.5, 1.4]]),
    ...things("campfire", [
      [14.5, 3.5],
      [4, 5],
    ]),
    ...things("pillar", [
      [12.2, 2.4],
      [17.2, 2.4],
      [12.2, 5],
      [17.2, 5],
    ]),
    ...things("bed", [
      [1.3, 2.3],
      [2.6, 2.3],
      [3.9, 2.3],
    ]),
    ...things("chest", [[6.7, 2.4]]),
    ...things(
      "trap",
      [
        [20, 3],
        [20, 4],
        [21, 4],
      ],
      SECRET,
    ),
    ...things("chest", [[21.7, 2.5]], SECRET),
  ],
  terrain: [
    { kind: "water", points: POOL },
    { kind: "difficult", points: room(9, 11, 2, 2) },
  ],
  notes: [
    [15, 5.4, "The last flame. It answers three questions, but only about the weather."],
    [6.5, 6.5, "Three cat burglars. They guard nothing: they are hiding from the frog."],
    [17.2, 14.3, "Gulp has swallowed the key. He can be asked nicely."],
    [22.3, 5.3, "Forty left gloves, and the spare wick."],
  ],
});

/** They have come down the stairs and as far as the water. */
export const CELLAR: NewScene = {
  name: "The Lamplighters' Cellar",
  widthPx: 1680,
  heightPx: 1120,
  theme: "stone",
  built,
  fog: {
    enabled: true,
    revealed: [
      { id: "cellar", kind: "rect", points: inPixels([0.9, 8.9], [8.1, 15.1]), mode: "reveal" },
      { id: "passage", kind: "rect", points: inPixels([8, 10.9], [11.1, 13.1]), mode: "reveal" },
      {
        id: "cistern",
        kind: "poly",
        points: inPixels(
          [10.9, 6.9],
          [17.4, 6.9],
          [19.1, 8.6],
          [19.1, 11],
          [14.6, 15.1],
          [10.9, 15.1],
        ),
        mode: "reveal",
      },
    ],
  },
};
