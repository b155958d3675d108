/*
 * Checks the attacks of a sheet from three sides: the roll texts they come to, the attacks that a
 * weapon turns into, and the hands they take. The weapon helper builds reference items; the
 * longsword made with it has to turn into exactly the sword attack below, which other tests vary
 * by spreading changes over it. Abilities come as a normalized sheet where rolls are worked out,
 * and as bare scores where a weapon becomes an attack.
 */
import { expect, test } from "vitest";
import {
  attackExpressions,
  attackFromItem,
  attacksFromItem,
  needsBothHands,
  withTwoHanded,
} from "./attacks";
import { normalizeSheet } from "./normalizeSheet";
import type { SrdItem, SrdWeapon } from "./reference";
import type { SheetAttack } from "./sheet";

const weapon = (name: string, changes: Partial<SrdWeapon> = {}): SrdItem => ({
  id: name.toLowerCase(),
  name,
  kind: "weapon",
  weight: 3,
  cost: 15,
  weapon: {
    damage: "1d8",
    type: "slashing",
    category: "martial",
    properties: [],
    range: "",
    ...changes,
  },
});

const longsword = weapon("Longsword", { versatile: "1d10", mastery: "Sap" });
const scores = (str: number, dex: number) => ({ str, dex, con: 10, int: 10, wis: 10, cha: 10 });
const sword: SheetAttack = {
  id: "a3",
  name: "Longsword",
  kind: "melee",
  ability: "str",
  proficient: true,
  bonus: 0,
  fixedToHit: null,
  damage: "1d8",
  damageAbility: true,
  damageType: "slashing",
  range: "",
  notes: "Mastery: Sap · Two hands: 1d10",
};

// At level 5 proficiency is 3 and strength 16 adds 3, so a bonus of 1 makes 1d20+7. A fixed 0
// still counts as fixed, and nothing is added to it. A spell attack adds 0 without a spellcasting
// ability; with charisma 6 it adds -2, placed before the # label.
test("works out what an attack rolls", () => {
  const sheet = normalizeSheet({
    abilities: { str: 16, cha: 6 },
    classes: [{ name: "Fighter", level: 5 }],
  });
  // The values come in the order of the returned keys: to hit, damage, critical damage.
  const rolls = (changes: Partial<SheetAttack>, from = sheet) =>
    Object.values(attackExpressions(from, { ...sword, ...changes }));
  const caster = normalizeSheet({ ...sheet, spellcasting: { ability: "cha" } });
  expect([
    rolls({ bonus: 1 }),
    rolls({ fixedToHit: 0, damageAbility: false }),
    rolls({ ability: "spell", proficient: false }),
    rolls({ ability: "spell", damage: "1d8 # fire" }, caster),
  ]).toEqual([
    ["1d20+7", "1d8+3", "2d8+3"],
    ["1d20", "1d8", "2d8"],
    ["1d20", "1d8", "2d8"],
    ["1d20+1", "1d8-2 # fire", "2d8-2 # fire"],
  ]);
});

// Modifiers are compared, not scores: dexterity 15 and strength 14 both give 2, and a tie stays
// with strength.
test("a weapon is swung with the better ability, if it lets one choose", () => {
  const abilityOf = (changes: Partial<SrdWeapon>, dex: number) =>
    attackFromItem(weapon("Blade", changes), scores(14, dex), "a1")?.ability;
  expect([
    abilityOf({ finesse: true }, 15),
    abilityOf({ finesse: true }, 16),
    abilityOf({}, 16),
    abilityOf({ ranged: true }, 8),
  ]).toEqual(["str", "dex", "str", "dex"]);
  expect(attacksFromItem({ ...longsword, weapon: undefined }, scores(10, 10), "a1")).toEqual([]);
});

test("a weapon for one hand or both gives two attacks", () => {
  expect(attackFromItem(longsword, scores(10, 10), "a3")).toEqual(sword);
  const inOne = { ...sword, name: "Longsword (one hand)", notes: "Mastery: Sap · Versatile" };
  const inBoth = {
    ...sword,
    id: "a3-2h",
    name: "Longsword (two hands)",
    damage: "1d10",
    notes: "Mastery: Sap · Versatile, no shield",
  };
  expect(attacksFromItem(longsword, scores(10, 10), "a3")).toEqual([inOne, inBoth]);

  // A ranged weapon gets no second attack, even with versatile damage.
  const thrown = attacksFromItem(
    weapon("Sling", { versatile: "1d10", ranged: true }),
    scores(10, 10),
    "a3",
    false,
  );
  expect(thrown.map(({ name, proficient }) => [name, proficient])).toEqual([["Sling", false]]);
});

test("shows after an attack what it does with both hands", () => {
  const noted = (notes: string, changes: Partial<SheetAttack> = {}) => ({
    ...sword,
    notes,
    ...changes,
  });
  const twin = {
    ...sword,
    id: "a3-2h",
    name: "Longsword (two hands)",
    damage: "1d10 + 2",
    notes: "Versatile, no shield",
    virtual: true,
  };
  // The twin takes just the dice and their bonus out of the notes. "both" is no dice, so the last
  // attack gets no twin.
  const first = noted("Old. Two hands: 1d10 + 2, heavy");
  const last = noted("Two hands: both", { id: "a4" });
  expect(withTwoHanded([first, last])).toEqual([first, twin, last]);
  // No twin is added where the list already holds its id, nor for a ranged attack.
  const alone = [[first, { ...last, id: "a3-2h" }], [{ ...first, kind: "ranged" as const }]];
  expect(alone.map(withTwoHanded)).toEqual(alone);
});

// Whole words count, so a pikestaff is no pike. The ending of the name and the note must match in
// case, while weapon names need not.
test.each([
  ["Maul", "", true],
  ["Crossbow, heavy +1", "", true],
  ["Pikestaff", "Not two-handed", false],
  ["Staff (two hands)", "", true],
  ["Staff (Two Hands)", "", false],
  ["Blade", "Mastery: Graze · Two-handed", true],
  ["Blade", "Two-handedly", false],
  ["Hand crossbow", "", false],
])("%s (%s) needs both hands: %s", (name, notes, needs) => {
  expect(needsBothHands({ name, notes })).toBe(needs);
});
