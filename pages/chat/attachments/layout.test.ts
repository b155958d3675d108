import { expect, test } from "vitest";
import { anAttachment } from "../../../tests/records";
import { singleSize, stickerSize } from "./layout";

test.each([
  [{ width: 4000, height: 3000 }, 360, 270],
  [{ width: 100, height: 2000 }, 80, 320],
  [{ width: 20, height: 20 }, 80, 60],
  [{ width: 0, height: null }, 360, 320],
  [{ video: { width: 1080, height: 1920, durationMs: 1 } }, 180, 320],
])("%o alone shows at %i by %i", (given, width, height) => {
  expect(singleSize(anAttachment(given))).toEqual({ width, height });
});

test.each([
  [{ width: 512, height: 256 }, 168, 84],
  [{ width: 100, height: 100 }, 100, 100],
  [{}, 168, 168],
])("a sticker of %o shows at %i by %i", (given, width, height) => {
  expect(stickerSize(anAttachment(given))).toEqual({ width, height });
});
