import { expect, test } from "vitest";
import { anItem, aWeapon } from "../../../tests/rulesReference";
import { costText, itemNote } from "./itemWords";

test("says what an item does, and what it costs", () => {
  const armor = (base: number, dex: boolean, maxDex: number | null) =>
    anItem({ kind: "shield", armor: { base, dex, maxDex } });
  expect([
    itemNote(armor(11, true, null)),
    itemNote(armor(14, true, 2)),
    itemNote(armor(16, false, null)),
    itemNote(aWeapon("club", "Club", { mastery: "Slow" })),
    itemNote(anItem({ kind: "shield" })),
    itemNote(anItem()),
  ]).toEqual(["AC 11 + Dex", "AC 14 + Dex (max 2)", "AC 16", "1d8 slashing · Slow", "+2 AC", ""]);
  expect([15, 12.345, 0.999, 0.25, 0.099, 0].map(costText)).toEqual([
    "15 gp",
    "12.35 gp",
    "10 sp",
    "3 sp",
    "10 cp",
    "0 cp",
  ]);
});
