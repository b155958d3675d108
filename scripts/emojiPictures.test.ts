import { join, parse } from "node:path";
import { expect, test } from "vitest";
import { findPictures } from "./emojiPictures";
import { root } from "./tools";

test("the pictures are found from a folder further in, and missed with advice", () => {
  expect(findPictures(join(root, "pages", "foundation"))).toBe(findPictures(root));
  expect(() => findPictures(parse(root).root)).toThrow(/@twemoji\/svg .* npm install/);
});
