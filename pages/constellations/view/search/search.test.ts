/*
 * Checks how typed words split a text into marked pieces, and which times and labels the date
 * helpers give for a fixed moment.
 */
import { expect, test } from "vitest";
import { beforeChoices, whenLabel } from "./when";
import { highlightPieces, searchWords } from "./words";

// In the first row "pizza," is tried before "pizza", so the comma is marked too, while the lone
// "a" is dropped.
test.each([
  ["Pizza, pizza and a", "PIZZA, pizza! A pie", ["PIZZA,", " ", "pizza", "! A pie"]],
  ["pizza a", "Cold pizza and pizza", ["Cold ", "pizza", " and ", "pizza"]],
  ["c++ (b)", "c++ or (B)", ["c++", " or ", "(B)"]],
  ["a", "a cat", ["a cat"]],
])("words of %j are marked in %j", (typed, text, pieces) => {
  expect(highlightPieces(text, searchWords(typed)).map((piece) => piece.text)).toEqual(pieces);
});

test("days end where they say, and a month ago may run over", () => {
  // Takes months from 1, where Date counts from 0.
  const at = (month: number, day: number) => new Date(2025, month - 1, day).toISOString();
  expect(beforeChoices(new Date(2025, 2, 31, 15))).toEqual([
    { label: "Today", at: at(4, 1) },
    { label: "Yesterday", at: at(3, 31) },
    { label: "Saturday", at: at(3, 29) },
    { label: "Friday", at: at(3, 28) },
    { label: "Thursday", at: at(3, 27) },
    { label: "Wednesday", at: at(3, 26) },
    { label: "Tuesday", at: at(3, 25) },
    { label: "A month ago", at: at(3, 3) },
  ]);
  const now = new Date(2025, 2, 31, 16).getTime();
  // The 26th is about five days back and gets a weekday; the 25th is just past six and gets a
  // date.
  const labelOf = (day: number) => whenLabel(new Date(2025, 2, day, 15, 5).toISOString(), now);
  expect([labelOf(26), labelOf(25)]).toEqual(["Wed 3:05 PM", "Mar 25, 3:05 PM"]);
});
