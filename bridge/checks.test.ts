/*
 * Pins the edges of the checks for lists of people and for short texts, including inputs that a
 * loose pattern or a plain `every` would let through.
 */
import { expect, test } from "vitest";
import { isPeople, isShortText } from "./checks";

const ID = "0A1B2C3D-0000-0000-0000-abcdefabcdef";

test.each([
  ["25 ids", Array(25).fill(ID), true],
  ["26 ids", Array(26).fill(ID), false],
  ["nobody", [], false],
  ["an id with a tail", [ID, `${ID}\n`], false],
  ["an id inside a list", [[ID]], false],
  ["holes", Array(2), false],
])("people: %s", (_name, value, passes) => {
  expect(isPeople(value)).toBe(passes);
});

test("a short text is neither empty nor trimmed", () => {
  const values = ["", " ", "abc", "abc ", ["a"]];
  // "abc " has four units, one over the limit.
  expect(values.filter((value) => isShortText(value, 3))).toEqual([" ", "abc"]);
});
