/*
 * Checks how a bar becomes a percentage and a colour, and how ids and names become rings and
 * signs.
 */
import { expect, test } from "vitest";
import type { TokenBar } from "../../../../../bridge/records/tabletop/Token";
import { initial } from "../../../basics/initial";
import { barPct, hpColor, ringFor } from "./looks";

const [GREEN, AMBER, RED] = ["#57c27a", "#f0b429", "#ef5a4a"];

// Exactly 50 is already amber and exactly 25 red. Values out of range are clamped, and a `max` of
// 0 counts as unknown, which leaves it to `state`.
test.each<[Partial<TokenBar>, number, string]>([
  [{ value: 30, max: 40 }, 75, GREEN],
  [{ value: 20, max: 40 }, 50, AMBER],
  [{ value: 10, max: 40 }, 25, RED],
  [{ value: -5, max: 40 }, 0, RED],
  [{ value: 50, max: 40 }, 100, GREEN],
  [{ value: 7, max: 0 }, 100, GREEN],
  [{ state: "bloodied" }, 45, AMBER],
  [{ state: "defeated" }, 0, RED],
])("a bar with %j", (bar, percent, color) => {
  const shown = barPct({ value: null, max: null, color: "", show: "all", ...bar });
  expect([shown, hpColor(shown)]).toEqual([percent, color]);
});

test("the signs of names and the colours of parties", () => {
  expect(["  ash", "", "🦊 Fen"].map(initial)).toEqual(["A", "?", "🦊"]);
  // A long id must not lose its end in a number that is too large.
  const ids = ["4b9d2e70-81f5-4c3a-b6d9-0e7a5c1f8b36", "4b9d2e70-81f5-4c3a-b6d9-0e7a5c1f8b37"];
  // The ids differ only in their last character, by one, so their sums are neighbours and pick
  // different colours of the eight.
  const [one, other] = ids.map((id) => ringFor(id, true).ring);
  expect(one).not.toBe(other);
  expect(ringFor("anybody", false).ring).toBe(RED);
});
