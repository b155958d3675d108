/*
 * Runs form fields through the PDF import and compares the finished sheet, the lines of what was
 * found and missing, and the spell names. The helper turns a plain record into the map that the
 * import takes and fixes rules and builder data, so a test states its fields alone. The class line
 * is also parsed by itself, as its fallbacks are easier to see there.
 */
import { expect, test } from "vitest";
import { builderData } from "../../../tests/rulesReference";
import { parseClassLevel } from "./classLine";
import { blankSheet } from "./normalizeSheet";
import { sheetFromPdfFields } from "./pdfSheet";

/**
 * The order of the keys becomes the order of the fields, on which the rule for repeated names
 * depends.
 */
const read = (fields: Record<string, string | boolean>) =>
  sheetFromPdfFields(new Map(Object.entries(fields)), "2014", builderData());

test("reads a whole sheet, and says what it has found", () => {
  const { name, sheet, found, missing, spellNames } = read({
    "Character Name": "Tamsin",
    "CLASS  LEVEL": "Wizard 5 (Diviner), fighter 1",
    Race: "Elf",
    XP: "6,500",
    STR: "8",
    DEXscore: "14 (+2)",
    CON: "12",
    intelligence: "18",
    WIS: "10",
    CHA: "11",
    AC: "12",
    HPMax: "32",
    HPCurrent: "40",
    ProfBonus: "+3",
    "ST Intelligence": "+7",
    "ST Wisdom": "+2",
    Arcana: "10",
    History: "+7",
    Stealth: "2",
    "Wpn Name": "Longbow",
    "Wpn1 AtkBonus": "+5",
    "Wpn1 Damage": "1d8 − 1 piercing",
    "Wpn Name 2": "Fire Bolt",
    "Wpn2 Damage": "2d10 Fire",
    "Wpn Name 3": "Charm",
    "Wpn3 Damage": "none",
    "Spells 1": "Fireball [concentration]",
    "Spells 2": "12",
    "Spell Name 3": "Shield (ritual)",
    GP: "1,250",
    Equipment: "2x Dagger, Rope (hempen, 50 ft)\n1,000 candles",
    "Features & Traits": "Sees in the dark.",
    PersonalityTraits: "Hums.",
  });
  // "12" under "Spells 2" is no spell name, and the remarks in brackets and parentheses are gone.
  expect([name, missing, spellNames]).toEqual(["Tamsin", [], ["Fireball", "Shield"]]);
  // INT 18 and +3 make 7 the mark for proficiency: the Intelligence save and History reach it, and
  // Arcana at 10 reaches the double. Wisdom at +2 and Stealth at 2 fall short. Charm has no dice
  // and is no attack.
  expect(found).toEqual([
    "Wizard 5 (Diviner) / Fighter 1",
    "STR 8 · DEX 14 · CON 12 · INT 18 · WIS 10 · CHA 11",
    "AC 12 · HP 32 · Speed 30 ft",
    "1 saving throws, 2 skills, proficiency +3",
    "2 attacks (Longbow, Fire Bolt)",
    "3 items",
  ]);
  // Compares the listed fields alone. The current 40 hit points exceed the maximum of 32 and so
  // become 32.
  expect(sheet).toMatchObject({
    rules: "2014",
    xp: 6500,
    hp: { max: 32, current: 32 },
    hitDice: [
      { die: 6, max: 5 },
      { die: 10, max: 1 },
    ],
    saves: { int: true },
    skills: { arcana: 2, history: 1 },
    attacks: [
      { kind: "ranged", fixedToHit: 5, damage: "1d8-1", damageType: "piercing" },
      { kind: "spell", fixedToHit: null, damage: "2d10", damageType: "fire" },
    ],
    spellcasting: { ability: "int", spells: [] },
    coins: { gp: 1250 },
    inventory: [
      { name: "Dagger", qty: 2 },
      { name: "Rope (hempen, 50 ft)", qty: 1 },
      { name: "candles", qty: 1000 },
    ],
    features: [{ id: "p0", text: "Sees in the dark." }],
    notes: "Personality: Hums.",
  });
});

// The third spelling holds a blank, which must not wipe out "New".
test("of fields with one name the last that says anything counts; a tick is no text", () => {
  expect(read({ "Character Name": "Old", charactername: "New", CHARACTERNAME: " " }).name).toBe(
    "New",
  );
  expect(read({ "Character Name": true })).toEqual({
    name: "",
    sheet: { ...blankSheet(), rules: "2014" },
    found: [],
    missing: ["Name", "Class and level", "Ability scores", "Armor class or hit points"],
    spellNames: [],
  });
});

// A class without a level gets 1, a level of 25 is cut to 20, and parts without a class name are
// dropped.
test.each<[line: string, classes: string]>([
  ["Level 4 Cleric", "Cleric 4 d8 full"],
  ["wizard", "Wizard 1 d6 full"],
  ["Rogue 3 (Thief) / blood hunter 25", "Rogue 3 d8 none Thief, Blood Hunter 20 d8 none"],
  ["Paladin 2; 7; ,", "Paladin 2 d10 half"],
])("%s", (line, classes) => {
  // Empty parts are filtered out, so a class without a subclass leaves no trailing blank.
  const read = parseClassLevel(line, builderData()).map(
    ({ name, level, hitDie, caster, subclass }) =>
      [name, level, `d${hitDie}`, caster, subclass].filter(Boolean).join(" "),
  );
  expect(read.join(", ")).toBe(classes);
});
