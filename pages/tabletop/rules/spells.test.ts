/*
 * Covers how many spells a class grants, and how a spell of the reference becomes an entry on a
 * sheet. The same spell goes through both converters: one takes the dice as they stand at the
 * start, the other works them out for a given sheet.
 */
import { expect, test } from "vitest";
import { aClass, aSpell, aWizard } from "../../../tests/rulesReference";
import { normalizeSheet } from "./normalizeSheet";
import { sheetSpellFrom, spellCounts, spellFromSrd, topSpellLevel } from "./spells";

test("how many spells a class knows or prepares", () => {
  const known = aWizard().levels.map((row) => ({ ...row, cantrips: 3, spells: 6 }));
  // Half of level 5 rounds down to 2, and the modifier 3 makes 5. Level 1 with -1 would make 0,
  // and is raised to 1. A count in the row itself, here 6, goes before that sum.
  expect([
    spellCounts(aWizard({ prepared: "half" }), 5, 3),
    spellCounts(aWizard(), 1, -1),
    spellCounts(aWizard({ levels: known }), 5, 3),
    spellCounts(aClass(), 5, 3),
    spellCounts(aWizard({ levels: [] }), 5, 3),
  ]).toEqual([
    { cantrips: 0, spells: 5 },
    { cantrips: 0, spells: 1 },
    { cantrips: 3, spells: 6 },
    { cantrips: 0, spells: 0 },
    { cantrips: 0, spells: 0 },
  ]);
  const [first, , third] = aWizard().levels;
  const pact = aClass({ caster: "pact" }).levels[4];
  expect([first, third, pact, aClass().levels[0]].map(topSpellLevel)).toEqual([1, 2, 3, 0]);
});

const BOLT = { "1": "1d10", "5": "2d10", "11": "3d10" };
const HEALS = "A creature regains hit points equal to 1d8 + your spellcasting ability modifier.";

test.each<[name: string, spell: Parameters<typeof aSpell>[0], once: unknown, forCaster: unknown]>([
  ["its own slot", {}, "8d6", "8d6"],
  ["a cantrip", { level: 0, damage: { byCharacterLevel: BOLT } }, "1d10", "2d10"],
  ["blanks", { damage: { bySlot: { "3": "8d6 + 2" } } }, undefined, "8d6+2"],
  ["healing", { damage: undefined, desc: HEALS }, undefined, "1d8+3"],
  ["nothing to roll", { damage: undefined }, undefined, undefined],
])("the dice of a spell with %s", (_, changes, once, forCaster) => {
  // Level 7 reaches the dice from level 5 but not those from 11, and Wisdom 16 adds 3 to healing.
  const sheet = normalizeSheet({
    classes: [{ name: "Cleric", level: 7 }],
    abilities: { wis: 16 },
    spellcasting: { ability: "wis" },
  });
  const spell = aSpell(changes);
  expect([sheetSpellFrom(spell).roll, spellFromSrd(spell, sheet).roll]).toEqual([once, forCaster]);
});

test("the note is the first sentence, and a long one ends at a word", () => {
  const sheet = normalizeSheet({});
  // These are 149 characters. The cut at 78 falls after "All of", and the last word goes too,
  // which leaves room for the ellipsis.
  const long = `${"All of them ".repeat(12)}burn.`;
  expect(sheetSpellFrom(aSpell()).notes).toBe("It gets warm.");
  expect(spellFromSrd(aSpell({ desc: long }), sheet).notes).toBe(`${"All of them ".repeat(6)}All…`);
});
