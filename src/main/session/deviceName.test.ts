import { expect, test } from "vitest";
import { deviceName } from "./deviceName";

test.each([
  ["darwin", "Ada’s Böok.LOCAL", "Mac · Adas Böok"],
  ["win32", " <書斎>_pc-2.lan ", "Windows · 書斎_pc-2.lan"],
  ["freebsd", "x".repeat(41), `Linux · ${"x".repeat(40)}`],
  ["linux", "★ ★", "Nimbro Desktop on Linux"],
])("on %s, %j is called %j", (platform, host, name) => {
  expect(deviceName(platform, host)).toBe(name);
});
