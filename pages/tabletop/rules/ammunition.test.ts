/*
 * Checks which stack of an inventory an attack draws on, first by name through a table over one
 * shared quiver, then by how much is left in the stacks that fit.
 */
import { expect, test } from "vitest";
import { ammoStack } from "./ammunition";
import type { SheetItem } from "./sheet";

const stack = (name: string, qty = 20): SheetItem => ({ id: name, name, qty, notes: "" });
/**
 * The case stands first and its name fits bolts too, so a crossbow gets its real bolts only
 * because cases are skipped.
 */
const QUIVER = [
  "Case, crossbow bolt",
  "Arrows",
  "Crossbow bolts",
  "Bullets, sling",
  "Bullets, firearm",
  "Blowgun needles",
];

test.each([
  ["Light crossbow", "Crossbow bolts"],
  ["Longbow", "Arrows"],
  ["Elven bow", "Arrows"],
  ["Sling", "Bullets, sling"],
  ["Blowgun", "Blowgun needles"],
  ["Musket", "Bullets, firearm"],
  ["Rainbow", undefined],
  ["Dart", undefined],
])("%s shoots %s", (name, ammunition) => {
  expect(
    ammoStack(
      QUIVER.map((each) => stack(each)),
      { kind: "ranged", name },
    )?.name,
  ).toBe(ammunition);
});

test("shoots from a full stack before an empty one, and never from armor", () => {
  // Its name fits bolts as well, so the armor alone keeps it out.
  const armored = { ...stack("Bolts of steel"), armor: { base: 10, dex: false, maxDex: null } };
  const crossbow = { kind: "ranged" as const, name: "Hand Crossbow" };
  const [empty, full] = [stack("Bolts", 0), stack("crossbow bolt", 3)];
  expect(ammoStack([armored, empty, full], crossbow)).toBe(full);
  expect(ammoStack([armored, empty], crossbow)).toBe(empty);
  expect(ammoStack([full], { ...crossbow, kind: "melee" })).toBe(null);
});
