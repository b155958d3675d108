/*
 * Checks that recent emoji are kept apart by user, capped and free of duplicates, and that
 * malformed values or a failing write do not throw.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { addRecent, getRecent, getSkinTone } from "./preferences";

beforeEach(() => localStorage.clear());

test("each user keeps the 24 newest emoji, each once", () => {
  const picks = Array.from({ length: 25 }, (_, index) => String.fromCodePoint(0x1f600 + index));
  for (const emoji of [...picks, "😃"]) addRecent("wren", emoji);
  // Of the 25 picks the oldest fell past the limit, and 😃 moved to the front: 1 + 23 makes 24.
  const others = picks.slice(1).filter((emoji) => emoji !== "😃");
  expect([getRecent("wren"), getRecent("mira")]).toEqual([["😃", ...others.reverse()], []]);
});

test.each([
  ['["🌙",7,"🦉"]', ["🌙", "🦉"], 0],
  ['{"0":"🌙"}', [], 0],
  ["[", [], 0],
  ["3", [], 3],
  ["6", [], 0],
  ["2.5", [], 0],
])("a stored %s reads as the list %j and as tone %i", (stored, recent, tone) => {
  // The same text goes under both keys, so "3" is a valid tone but an empty list.
  localStorage.setItem("nimbro.emoji.recent.wren", stored);
  localStorage.setItem("nimbro.emoji.tone", stored);
  expect([getRecent("wren"), getSkinTone()]).toEqual([recent, tone]);
});

test("a full storage does not spoil a pick", () => {
  vi.spyOn(localStorage, "setItem").mockImplementation(() => {
    throw new Error("Full");
  });
  expect(() => addRecent("wren", "🌙")).not.toThrow();
});
