/*
 * Checks which slot a spell takes, what is said of it, and what becomes of the concentration.
 * Sheets are built from the number of slots per level, with or without a pact, and pass through
 * normalizeSheet first.
 */
import { expect, test } from "vitest";
import { normalizeSheet } from "../../rules/normalizeSheet";
import type { SheetSpell } from "../../rules/sheet";
import { castFrom, changeUsed } from "./slots";

/** The slots that are left of each level, from the first on. */
const casterWith = (free: number[], pact?: { level: number; max: number; used?: number }) =>
  normalizeSheet({ spellcasting: { slots: free.map((max) => ({ max })), pact } });

const spell = (level: number, more: Partial<SheetSpell> = {}): SheetSpell => ({
  slug: null,
  name: "Hush",
  level,
  prepared: true,
  ...more,
});

const PACT = { level: 2, max: 1 };

// Each row gives the spell's level, the slots, the pact, the words and the used slots afterwards.
// In the second, levels 3 and 4 have no slots, so a level 3 spell goes up to 5. In the fourth, the
// pact's level 2 is enough for level 1.
test.each([
  ["its own", 1, [1, 1], PACT, "", [1, 0, 0]],
  ["the next that is free", 3, [2, 2, 0, 0, 1], undefined, " (level 5 slot)", [0, 0, 0, 0, 1]],
  ["a higher one before the pact's", 1, [0, 0, 1], PACT, " (level 3 slot)", [0, 0, 1]],
  ["the pact's when no other is left", 1, [0], PACT, " (pact slot)", [0]],
  ["none for a cantrip", 0, [1], PACT, "", [0]],
])("a spell takes %s", (_, level, free, pact, words, used) => {
  const cast = castFrom(casterWith(free, pact), spell(level));
  const { slots = [], pact: left } = cast?.sheet.spellcasting ?? {};
  const isOfPact = words === " (pact slot)";
  // Just as many levels are compared as the row lists. Without a pact, both sides are undefined.
  expect([cast?.words, slots.slice(0, used.length).map((slot) => slot.used), left?.used]).toEqual([
    words,
    used,
    pact && (isOfPact ? 1 : 0),
  ]);
});

test("a spell without a slot is not cast, and only one that needs it takes the concentration", () => {
  const sheet = { ...casterWith([1], { level: 3, max: 2, used: 1 }), concentration: "Hex" };
  // One pact slot is free, but its level 3 is too low for 4.
  expect(castFrom(sheet, spell(4))).toBe(null);
  expect(castFrom(sheet, spell(1))?.sheet.concentration).toBe("Hex");
  // A cantrip takes the concentration though it costs no slot.
  expect(castFrom(sheet, spell(0, { concentration: true }))?.sheet.concentration).toBe("Hush");
});

test("slots that others have changed meanwhile stay within what there is", () => {
  const sheet = casterWith([1], PACT);
  // The pact has one slot, so the second use stops at 1.
  const twice = changeUsed("pact", 1)(changeUsed("pact", 1)(sheet));
  expect(twice.spellcasting.pact?.used).toBe(1);
  expect(changeUsed(1, -1)(sheet).spellcasting.slots[0]?.used).toBe(0);
});
