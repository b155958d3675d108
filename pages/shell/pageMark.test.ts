import { expect, test } from "vitest";
import { pageMark } from "./pageMark";

test.each([
  ["#overlay", { platform: "win32", overlay: {} }, "overlay"],
  ["#overlay", { platform: "win32" }, "has-titlebar"],
  ["#overlays", { platform: "darwin", overlay: {} }, "mac-titlebar"],
  ["", { platform: "linux", overlay: {} }, null],
])("'%s' with %o is marked %s", (fragment, bridge, mark) => {
  expect(pageMark(fragment, bridge)).toBe(mark);
});
