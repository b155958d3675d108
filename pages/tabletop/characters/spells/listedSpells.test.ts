/*
 * Checks the order of a sheet's spells and how single ones are changed, removed and added. The
 * sheet holds Hex twice with the same slug and name, so the keys must tell the two apart.
 */
import { expect, test } from "vitest";
import { normalizeSheet } from "../../rules/normalizeSheet";
import { addSpell, byLevel, changeSpell } from "./listedSpells";

const sheet = normalizeSheet({
  spellcasting: {
    spells: [
      { slug: "hex", name: "Hex", level: 1 },
      { name: "Hum", level: 0 },
      { slug: "hex", name: "Hex", level: 1, notes: "from the ring" },
    ],
  },
});
const shown = (of = sheet) =>
  byLevel(of.spellcasting.spells).map(([, spell]) => `${spell.level} ${spell.notes ?? spell.name}`);

test("the same spell may stand twice on a sheet, and each is changed for itself", () => {
  // Hum has level 0 and sorts first, so the empty place skips its key.
  const [, first = "", second = ""] = byLevel(sheet.spellcasting.spells).map(([key]) => key);
  expect(shown()).toEqual(["0 Hum", "1 Hex", "1 from the ring"]);
  expect(shown(changeSpell(first, { level: 3 })(sheet))).toEqual([
    "0 Hum",
    "1 from the ring",
    "3 Hex",
  ]);
  expect(shown(changeSpell(first, null)(sheet))).toEqual(["0 Hum", "1 from the ring"]);
  // Somebody else was faster.
  const remove = changeSpell(second, null);
  // The second removal finds no such key and leaves the other Hex alone: 3 spells become 2, not 1.
  expect(remove(remove(sheet)).spellcasting.spells.length).toBe(2);
});

test("a spell of the rules is added once, one of somebody's own whenever it is", () => {
  const added = (slug: string | null) =>
    addSpell({ slug, name: "Hum", level: 0, prepared: true })(sheet).spellcasting.spells.length;
  // The slug decides, not the name: "hum" is new although a Hum without a slug is there.
  expect([added("hex"), added("hum"), added(null)]).toEqual([3, 4, 4]);
});
