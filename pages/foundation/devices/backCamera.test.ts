/*
 * Checks that a reported facing mode outweighs the label, which otherwise counts only by whole
 * words.
 */
import { expect, test } from "vitest";
import { isBackCamera } from "./backCamera";

test.each([
  [{ facingMode: "user" }, "Back camera", false],
  [{ facingMode: "environment" }, "", true],
  [{}, "Camera 2, REAR", true],
  [{}, "Rearview Pro", false],
])("a camera with %o and the label %j looks back: %s", (settings, label, isBack) => {
  // `isBackCamera` reads just these two, so a bare object will do.
  const track = { getSettings: () => settings, label } as unknown as MediaStreamTrack;
  expect(isBackCamera(track)).toBe(isBack);
});
