import { expect, test } from "vitest";
import type { Folder } from "../../../../bridge/records/constellations/Folder";
import { aConstellationCard } from "../../../../tests/constellationRecords";
import { foldersOf, moveTo, orderOf, type Rail, railOf, stepFrom } from "./items";

const folder = (id: string, ids: string): Folder => ({
  ...{ id, name: "", color: "", open: true },
  ids: [...ids],
});

/** "a F(bc)" is a constellation, and a folder of two. */
const textOf = (rail: Rail) =>
  rail
    .map(({ id, folder, cards }) => (folder ? `${id}(${cards.map((c) => c.id).join("")})` : id))
    .join(" ");

const railFrom = (order: string, ...folders: Folder[]) =>
  railOf(
    [...order].map((id) => aConstellationCard({ id })),
    folders,
  );

test.each([
  ["stands where its first one does, in its own order", "acb", [folder("F", "bc")], "a F(bc)"],
  ["with one that I am still in shows that", "ab", [folder("F", "bxy")], "a b"],
  [
    "loses what the last one has too",
    "abcd",
    [folder("F", "abc"), folder("G", "cd")],
    "F(ab) G(cd)",
  ],
])("a folder %s", (_, order, folders, shown) => {
  expect(textOf(railFrom(order, ...folders))).toBe(shown);
});

const RAIL = railFrom("abcde", folder("F", "bc"));

test.each([
  ["a", "after", "e", "F(bc) d e a"],
  ["a", "before", "c", "F(bac) d e"],
  ["a", "onto", "F", "F(bca) d e"],
  ["a", "onto", "d", "F(bc) N(da) e"],
  ["b", "after", "c", "a F(cb) d e"],
  ["b", "before", "a", "b a c d e"],
  ["b", "after", "F", "a c b d e"],
  ["b", "onto", "e", "a c d N(eb)"],
  ["F", "after", "d", "a d F(bc) e"],
  ["a", "before", "a", "a F(bc) d e"],
  ["gone", "before", "a", "a F(bc) d e"],
] as const)("%s dropped %s %s", (moved, place, id, shown) => {
  const next = moveTo(RAIL, moved, { id, place }, () => folder("N", ""));
  expect(textOf(next)).toBe(shown);
  // As the server gives it back.
  expect(textOf(railFrom(orderOf(next).join(""), ...foldersOf(next)))).toBe(shown);
});

test.each([
  ["a", { ArrowDown: "F(bc) a d e" }],
  ["b", { ArrowDown: "a F(cb) d e", ArrowLeft: "a c b d e" }],
  ["d", { ArrowUp: "a d F(bc) e", ArrowDown: "a F(bc) e d", ArrowRight: "a F(bcd) e" }],
  ["e", { ArrowUp: "a F(bc) e d", ArrowRight: "a F(bc) N(de)" }],
  ["F", { ArrowUp: "F(bc) a d e", ArrowDown: "a d F(bc) e" }],
])("the arrows move %s", (id, moves) => {
  const reached = ["ArrowUp", "ArrowDown", "ArrowLeft", "ArrowRight"].flatMap((key) => {
    const target = stepFrom(RAIL, id, key);
    return target ? [[key, textOf(moveTo(RAIL, id, target, () => folder("N", "")))]] : [];
  });
  expect(Object.fromEntries(reached)).toEqual(moves);
});
