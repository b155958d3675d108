import { expect, test } from "vitest";
import { initialsOf } from "./initials";

test.each([
  ["moss", "MO"],
  [" night  walk club ", "NW"],
  ["🌿 maps", "🌿M"],
])("the initials of %j are %s", (name, initials) => {
  expect(initialsOf(name)).toBe(initials);
});
