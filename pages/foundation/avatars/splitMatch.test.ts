/*
 * Checks that a match starts at a word, ignores case and outer spaces, and is cut from the text as
 * it was written.
 */
import { expect, test } from "vitest";
import { splitMatch } from "./splitMatch";

test.each([
  ["Maria Lopez", " LO ", ["Maria ", "Lo", "pez"]],
  ["Lola Lopez", "lo", ["", "Lo", "la Lopez"]],
  ["Ana Maria Lopez", "maria l", ["Ana ", "Maria L", "opez"]],
  [" Lopez", "lo", [" ", "Lo", "pez"]],
  ["İpek Lopez", "lo", ["İpek ", "Lo", "pez"]],
  ["Maria Lopez", "ia", null],
  ["Maria Lopez", " ", null],
])("%j searched for %j", (text, query, pieces) => {
  expect(splitMatch(text, query)).toEqual(pieces);
});
