/*
 * Checks the picture addresses and the sizes GIFs are fitted to.
 */
import { expect, test } from "vitest";
import { gifSize, gifUrl } from "./pictures";

test.each([
  ["aB3dE", "https://media.giphy.com/media/aB3dE/200w.webp"],
  ["cat", ""],
  ["../../secrets", ""],
])("the small picture of %s is at %j", (id, address) => {
  expect(gifUrl(id, "small")).toBe(address);
});

// A missing width counts as 280 and a missing height as 210; 100 by 50 stops at double its size.
test.each([
  [0, 0, 280, 210],
  [0, 420, 187, 280],
  [100, 50, 200, 100],
  [560, 280, 280, 140],
  [280, 560, 140, 280],
])("a GIF of %i by %i is shown at %i by %i", (width, height, ...shown) => {
  const size = gifSize({ id: "aB3dE", title: "", width, height }, 280);
  expect([size.width, size.height]).toEqual(shown);
});
