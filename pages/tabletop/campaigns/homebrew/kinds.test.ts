import { expect, test } from "vitest";
import type { HomebrewKind } from "../../../../bridge/records/tabletop/Homebrew";
import { blank, HOMEBREW_KINDS, subtitle } from "./kinds";

test("each kind has its line, of what is known alone", () => {
  const blanks = HOMEBREW_KINDS.map(({ id: kind }) => subtitle({ kind, data: blank(kind) }));
  expect(blanks).toEqual([
    "Magic · Uncommon",
    "Level 1 · Evocation",
    "CR 1 · monstrosity",
    "Speed 30 ft",
    "For fighter",
    "",
    "",
  ]);
  const others: [HomebrewKind, object, string][] = [
    ["item", { itemKind: "weapon", rarity: "" }, "Weapon"],
    ["item", { itemKind: "gear", attunement: true }, "Gear · attunement"],
    ["spell", { level: 0, school: "Illusion" }, "Cantrip · Illusion"],
    ["monster", { cr: 0.25, type: "" }, "CR 0.25"],
  ];
  expect(others.map(([kind, data]) => subtitle({ kind, data: { ...data } }))).toEqual(
    others.map(([, , line]) => line),
  );
});
