/*
 * Checks which keys and mouse buttons become a binding, and under what label.
 */
import { expect, test, vi } from "vitest";
import { pttFromKey, pttFromMouse } from "./pttBindings";

test.each([
  ["KeyQ", "Q"],
  ["Digit7", "7"],
  ["Numpad5", "Numpad 5"],
  ["F13", "F13"],
  ["Home", "Home"],
  ["Backslash", "\\"],
  ["AltLeft", "Left Alt"],
])("%s is bound as %s", (code, label) => {
  expect(pttFromKey(code)).toEqual({ key: `key:${code}`, label });
});

// "NumpadEnter" has a label but is refused by name, "Numpad 5" fails as a key for its space, and
// "constructor" finds no label because the labels are in a Map.
test("keys that the app needs, and keys without a name, are not bound", () => {
  const codes = ["", "Escape", "NumpadEnter", "MediaPlayPause", "Numpad 5", "constructor"];
  expect(codes.filter(pttFromKey)).toEqual([]);
});

test("a Mac has its own names for keys", async () => {
  // The labels are put together as the module loads, so the platform must be set before a fresh
  // import.
  vi.resetModules();
  window.nimbro = { ...window.nimbro, platform: "darwin" };
  const mac = await import("./pttBindings");
  const labels = ["AltLeft", "MetaRight"].map((code) => mac.pttFromKey(code)?.label);
  expect(labels).toEqual(["Left Option", "Right ⌘"]);
});

test("the wheel and the side buttons are bound by the host's numbers", () => {
  const keys = [0, 1, 2, 3, 4].map((button) => pttFromMouse(button)?.key);
  expect(keys).toEqual([undefined, "mouse:3", undefined, "mouse:4", "mouse:5"]);
});
