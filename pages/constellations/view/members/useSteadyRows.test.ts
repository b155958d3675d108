/*
 * Rerenders the hook with one-letter ids in rows of 10 and compares the list's scroll offset.
 */
import { renderHook } from "@testing-library/react";
import { expect, test } from "vitest";
import { useSteadyRows } from "./useSteadyRows";

// At 30, three rows are hidden and "d" comes first; "a1bcdef" moves it from place 3 to 4, hence
// 40.
test.each([
  ["somebody comes above", 30, "a1bcdef", 40],
  ["two go from above", 30, "cdef", 10],
  ["the first in sight goes elsewhere", 30, "abcefd", 20],
  ["somebody comes below", 30, "abcde1f", 30],
  ["nobody is left", 30, "", 30],
  ["somebody comes while one is at the top", 0, "1abcdef", 0],
])("what is in sight keeps its place when %s", (_, scrollTop, ids, expected) => {
  const scroller = { current: Object.assign(document.createElement("div"), { scrollTop }) };
  const { rerender } = renderHook((rows: string) => useSteadyRows(scroller, [...rows], 10), {
    initialProps: "abcdef",
  });
  rerender(ids);
  expect(scroller.current.scrollTop).toBe(expected);
});
