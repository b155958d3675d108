import { join, parse } from "node:path";
import { expect, test } from "vitest";
import { findPictures, inPickerOrder } from "./emojiPictures";
import { root } from "./tools";

test("the pictures are found from a folder further in, and missed with advice", () => {
  expect(findPictures(join(root, "pages", "foundation"))).toBe(findPictures(root));
  expect(() => findPictures(parse(root).root)).toThrow(/@twemoji\/svg .* npm install/);
});

test("pictures are packed as the picker shows them, and each skin tone apart", () => {
  const names = "1f600 2764 1f44b 1f44d 1f347 23-20e3 1f44b-1f3fb 1f44d-1f3fb 1f44b-1f3fc";
  const files = names.split(" ").map((name) => `${name}.svg`);
  expect(inPickerOrder(files.toReversed())).toEqual(files);
});
