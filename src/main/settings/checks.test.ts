import { expect, test } from "vitest";
import { isAppSettingsChanges } from "./checks";

test.each([
  [{}, true],
  [
    { theme: "dark", accent: "red", textSize: "larger", closeToTray: false, openAtLogin: true },
    true,
  ],
  [{ sounds: { volume: 0, login: "none" }, notifications: { rich: false } }, true],
  [null, false],
  [[], false],
  [{ theme: "dark", version: "2" }, false],
  [{ constructor: true }, false],
  [{ theme: undefined }, false],
  [{ textSize: "huge" }, false],
  [{ closeToTray: 1 }, false],
  [{ sounds: [] }, false],
  [{ sounds: { volume: 50.5 } }, false],
  [{ sounds: { volume: 101 } }, false],
  [{ sounds: { enabled: true, login: "chime" } }, false],
  [{ notifications: { enabled: true, sound: true } }, false],
])("%j is a set of changes: %s", (changes, expected) => {
  expect(isAppSettingsChanges(changes)).toBe(expected);
});
