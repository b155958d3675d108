/*
 * Checks the arithmetic of the row window on plain data, with nothing drawn. Each function gets a
 * window and returns the next, which is compared by the keys at its edges.
 */
import { expect, test } from "vitest";
import { messagesFrom } from "../../../../tests/pages/chat";
import { shownItems } from "./items";
import {
  around,
  atLatest,
  newestOf,
  type RowWindow,
  widenedBy,
  withItems,
  withSliceBelow,
} from "./rowWindow";

/**
 * Index 0 is m101, so `usual` starts at m351 (index 250) and draws up to m500, the last. `farUp`
 * draws m151 to m450 and leaves 50 rows below undrawn.
 */
const items = (from: number, to: number) => shownItems(messagesFrom(from, to), [], "me");
const usual = { items: items(101, 500), firstNumber: 0, start: 250, drawnFrom: 250, drawnTo: 400 };
const farUp = { ...usual, start: 50, drawnFrom: 50, drawnTo: 350 };

/** The first message of the window, then the first and the last that are drawn. */
const edges = ({ items, start, drawnFrom, drawnTo }: RowWindow) =>
  [start, drawnFrom, drawnTo - 1].map((index) => items[index]?.key).join(" ");

// The slide shows the slack: 430 items leave 180 rows from m351 on, which is still allowed, while
// one more cuts the window back to 150, from m382 to m531.
test.each<[string, RowWindow, string]>([
  ["opens with the newest rows", newestOf(items(101, 500)), "m351 m485 m500"],
  ["takes a few more rows", withItems(usual, items(101, 530), true), "m351 m351 m530"],
  [
    "then slides",
    withItems(withItems(usual, items(101, 530), true), items(101, 531), true),
    "m382 m382 m531",
  ],
  ["draws the newest of a flood first", withItems(usual, items(101, 600), true), "m451 m571 m600"],
  ["grows for a reader further up", withItems(usual, items(101, 600), false), "m351 m351 m600"],
  ["but not without end", withItems(usual, items(101, 900), false), "m351 m351 m650"],
  ["is not moved by older pages", withItems(farUp, items(1, 500), false), "m151 m151 m450"],
  ["starts anew with other messages", withItems(usual, items(601, 900), false), "m751 m885 m900"],
  ["widens slice by slice", widenedBy(usual, 100), "m251 m343 m500"],
  ["lets go of rows far below", widenedBy(farUp, 100), "m101 m143 m442"],
  ["and of rows far above", withSliceBelow(farUp), "m159 m159 m458"],
  ["reaches a near row at once", around(usual, 200), "m281 m281 m500"],
  ["moves to a far row", around(usual, 5), "m101 m101 m135"],
  ["comes back from far away", atLatest(farUp), "m351 m485 m500"],
])("the window %s", (_, window, expected) => {
  expect(edges(window)).toBe(expected);
});

// In `usual`, m400 has index 299 and number 299. With 100 older items its index is 399, so
// `firstNumber` must become -100; with a list that begins at m355 its index is 45, which takes
// 254.
test.each([
  ["older ones come", items(1, 500)],
  ["the first drawn ones go", items(355, 510)],
])("a drawn item keeps its number when %s", (_, next) => {
  const numberOf = ({ items, firstNumber }: RowWindow) =>
    firstNumber + items.findIndex(({ key }) => key === "m400");
  expect(numberOf(withItems(usual, next, false))).toBe(numberOf(usual));
});
