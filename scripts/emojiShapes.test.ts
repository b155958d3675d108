import { expect, test } from "vitest";
import { shapesOf } from "./emojiShapes";

const outline = "M0 0h9v9z";
const path = (more = "") => `<path d="${outline}"${more}/>`;

test.each([
  [
    "a group hands down its paint, until it ends",
    `<g fill="#fff" fill-rule="evenodd">${path()}${path(' fill="none"')}</g>${path(' opacity=".5"')}`,
    [
      { outline, fill: "#fff", rule: "evenodd" },
      { outline, fill: "#000", opacity: 0.5 },
    ],
  ],
  [
    "an ellipse is two arcs, turned around its given point",
    '<ellipse cx="5" cy="6" rx="2" ry="1" transform="rotate(-90 5 6)"/>',
    [
      {
        outline: "M5 6m-2 0a2 1 0 0 0 4 0a2 1 0 0 0 -4 0z",
        fill: "#000",
        matrix: [0, -1, 1, 0, -1, 11].map((each) => expect.closeTo(each)),
      },
    ],
  ],
  ["a stroke is left to the picture's file", path(' stroke="#fff"'), null],
  ["so is a group that fades as one", `<g opacity=".5">${path()}</g>`, null],
  ["so is a clip", `<clipPath id="a">${path()}</clipPath>`, null],
])("%s", (_, shapes, expected) => {
  expect(shapesOf(`<svg viewBox="0 0 36 36">${shapes}</svg>`)).toEqual(expected);
});
