import { expect, test } from "vitest";
import { difference } from "./typeInto";

test.each([
  ["say hi!", "say **hi**!", { from: 4, to: 6, insert: "**hi**" }],
  ["aa", "aaa", { from: 2, to: 2, insert: "a" }],
  ["> a", "a", { from: 0, to: 2, insert: "" }],
  ["😀😀", "😀😃", { from: 2, to: 4, insert: "😃" }],
])("from %j to %j", (before, after, change) => {
  expect(difference(before, after)).toEqual(change);
});
