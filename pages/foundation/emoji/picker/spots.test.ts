/*
 * Checks each key's move on three sections of 11, 1 and 10 items, whose short rows show how a
 * column is kept or cut. From 4, down leads to 10, as the row below ends there; from 15, up leads
 * to the lone 11.
 */
import { expect, test } from "vitest";
import { buildSpots, moveFrom } from "./spots";

//  0  1  2  3  4  5  6  7
//  8  9 10
// 11
// 12 13 14 15 16 17 18 19
// 20 21
const layout = buildSpots(
  [11, 1, 10].map((length) => ({
    id: "",
    label: "",
    emoji: Array.from({ length }, () => ({ emoji: "", label: "", words: [] })),
  })),
);

test.each([
  ["ArrowDown", { 1: 9, 4: 10, 9: 11, 11: 12, 19: 21, 20: 20 }],
  ["ArrowUp", { 21: 13, 15: 11, 11: 8, 10: 2, 5: "search" }],
  ["ArrowLeft", { 12: 11, 0: 0 }],
  ["ArrowRight", { 10: 11, 21: 21 }],
  ["Home", { 14: 0 }],
  ["End", { 14: 21 }],
  ["Enter", { 14: undefined }],
])("%s leads %j", (key, moves) => {
  const taken = Object.keys(moves).map((from) => [from, moveFrom(layout, Number(from), key)]);
  expect(Object.fromEntries(taken)).toEqual(moves);
});
