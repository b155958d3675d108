/*
 * Checks how a face gets its colours and letters from an id and a name, and its dot from its size.
 */
import { expect, test } from "vitest";
import { colorsFor, dotSize, initials, PALETTE, placeInitials } from "./faces";

test.each([
  ["", 0],
  ["abc", 6],
  ["00000000-0000-0000-0000-000000000000", 4],
])("the id %j has pair %i", (id, index) => {
  expect(colorsFor(id)).toBe(PALETTE[index]);
});

test.each([
  [" \t", "?"],
  ["Ana", "A"],
  [" ana maria  lopez ", "AL"],
  ["🦊fox 🇵🇹", "🦊🇵🇹"],
])("the initials of %j are %s", (name, letters) => {
  expect(initials(name)).toBe(letters);
});

// "My cool server" gives MC here, where `initials` would take the last word and give MS.
test("a place has those of its first two words", () => {
  const places = ["My cool server", "Gamers", " the pond", "My 🦎 house"];
  expect(places.map(placeInitials)).toEqual(["MC", "G", "TP", "M🦎"]);
});

test("the dot grows at 44 and at 100 pixels", () => {
  expect([43, 44, 99, 100].map(dotSize)).toEqual([12, 13, 13, 30]);
});
