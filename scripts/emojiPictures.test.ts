import { join, parse } from "node:path";
import { expect, test } from "vitest";
import { findPictures, isPlainDrawing } from "./emojiPictures";
import { root } from "./tools";

test("the pictures are found from a folder further in, and missed with advice", () => {
  expect(findPictures(join(root, "pages", "foundation"))).toBe(findPictures(root));
  expect(() => findPictures(parse(root).root)).toThrow(/@twemoji\/svg .* npm install/);
});

test.each([
  ['<g fill="#fff"><path d="M0 0h9z"/><circle cx="1" cy="1" r="1"/></g>', true],
  ['<path id="a" d="M0 0h9z"/>', false],
  ['<path onclick="steal()"/>', false],
  ['<image href="https://elsewhere.example/"/>', false],
  ["<style>*{display:none}</style>", false],
])("%s may be put into a page: %s", (shapes, may) => {
  expect(isPlainDrawing(`<svg viewBox="0 0 36 36">${shapes}</svg>`)).toBe(may);
});
