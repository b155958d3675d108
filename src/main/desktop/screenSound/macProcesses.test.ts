/*
 * Checks how window ids and process listings are read, on text alone.
 */
import { expect, test } from "vitest";
import { familyOf, windowNumber } from "./macProcesses";

test("only a window's id has a number to ask for", () => {
  // 2 ** 53 is one past the largest safe integer.
  const ids = ["window:7:0", "window:0:0", "window:7", `window:${2 ** 53}:0`, "screen:7:0"];
  expect(ids.map(windowNumber)).toEqual([7, null, null, null, null]);
});

test("a family is a process with all its descendants, and no bigger than it has to be", () => {
  const listing =
    "    1     0\n   30    20\n   10     1\n   20    10\n   11     1\n   21    10\n0 10\n\n";
  // The row with child 0 is skipped.
  expect(familyOf(10, listing)).toEqual([10, 20, 21, 30]);
  expect(familyOf(99, listing)).toEqual([99]);

  // A chain of 500 processes, each the next one's parent, is cut at 200.
  const line = Array.from({ length: 500 }, (_, parent) => `${parent + 2} ${parent + 1}`);
  expect(familyOf(1, line.join("\n"))).toHaveLength(200);
});
