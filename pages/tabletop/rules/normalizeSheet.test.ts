import { expect, test } from "vitest";
import { blankSheet, normalizeSheet } from "./normalizeSheet";
import type { CharacterSheet } from "./sheet";

const BLANK: CharacterSheet = {
  version: 1,
  race: "",
  background: "",
  alignment: "",
  classes: [],
  size: "medium",
  abilities: { str: 10, dex: 10, con: 10, int: 10, wis: 10, cha: 10 },
  saves: {},
  skills: {},
  saveOverrides: {},
  skillOverrides: {},
  profOverride: null,
  ac: 10,
  speed: 30,
  otherSpeeds: "",
  hp: { current: 10, max: 10, temp: 0 },
  hitDice: [],
  initiativeBonus: 0,
  attacks: [],
  spellcasting: {
    ability: null,
    slots: Array(9).fill({ max: 0, used: 0 }),
    pact: null,
    spells: [],
  },
  resources: [],
  deathSaves: { successes: 0, failures: 0, stable: false, dead: false },
  conditions: [],
  exhaustion: 0,
  concentration: null,
  resist: [],
  vulnerable: [],
  immune: [],
  inventory: [],
  features: [],
  notes: "",
  locked: false,
  monster: null,
};

test.each([null, undefined, 7, "sheet", [{ race: "Elf" }], { race: 7, classes: {}, hp: [] }])(
  "makes a blank sheet of %j",
  (raw) => {
    expect(normalizeSheet(raw)).toStrictEqual(BLANK);
  },
);

test("keeps a sheet that it has made, and writes into no other", () => {
  const sheet = blankSheet();
  sheet.abilities.str = 18;
  sheet.spellcasting.slots[0] = { max: 4, used: 1 };
  sheet.inventory.push({ id: "i1", name: "Rope", qty: 1, notes: " 50 ft\n", weight: 2.5 });
  expect(normalizeSheet(JSON.parse(JSON.stringify(sheet)))).toStrictEqual(sheet);
  expect(blankSheet()).toStrictEqual(BLANK);
});

const attack = {
  id: "a0",
  name: "Claw",
  kind: "melee",
  ability: null,
  proficient: false,
  bonus: 0,
  fixedToHit: null,
  damage: "1d4",
  damageAbility: false,
  damageType: "bludgeoning",
  range: "",
  notes: "",
};
const spell = { slug: null, name: "Light", level: 0, prepared: false };
const slot = (max: number, used: number) => ({ max, used });
const NO_MONSTER = { cr: 0, xp: 0, type: "", alignment: "", senses: "", languages: "" };
const NO_ENTRIES = { traits: [], actions: [], legendary: [], reactions: [] };

test.each<[field: keyof CharacterSheet, raw: unknown, clean: unknown]>([
  ["hp", { current: 50, max: 20 }, { current: 20, max: 20, temp: 0 }],
  ["hp", { max: 20 }, { current: 20, max: 20, temp: 0 }],
  ["hp", { current: 50 }, { current: 10, max: 10, temp: 0 }],
  ["hp", { max: -5, temp: 2.5 }, { current: 0, max: 0, temp: 3 }],
  ["hp", { current: Infinity, max: 1e300 }, { current: 99_999, max: 99_999, temp: 0 }],
  [
    "abilities",
    { str: 0, dex: 35, con: 15.5, int: "14", wis: Number.NaN },
    { str: 1, dex: 30, con: 16, int: 10, wis: 10, cha: 10 },
  ],
  ["saves", { str: true, dex: 1, constructor: true }, { str: true }],
  ["skills", { arcana: 2, stealth: 1, nature: 3, history: true }, { arcana: 2, stealth: 1 }],
  ["saveOverrides", { str: -99, dex: "3", wis: 0, cha: Number.NaN }, { str: -30, wis: 0 }],
  ["profOverride", Number.NaN, 2],
  ["profOverride", "3", null],
  ["initiativeBonus", -2.5, -2],
  [
    "classes",
    [
      { name: "Wizard", level: 0, hitDie: 7, caster: "constructor", subclass: "  " },
      { level: 3 },
      { name: " Druid ", level: 2, hitDie: 8, caster: "full", subclass: " Moon" },
      null,
      "Bard",
      {},
      { name: "Seventh" },
    ],
    [
      { name: "Wizard", level: 1, hitDie: 8, caster: "none" },
      { name: "Druid", level: 2, hitDie: 8, caster: "full", subclass: "Moon" },
    ],
  ],
  [
    "hitDice",
    [{ die: 8, max: 2 }, { die: 10, max: 1 }, { die: 7 }, { die: 8, max: 5, used: 9 }, { die: 6 }],
    [
      { die: 8, max: 5, used: 5 },
      { die: 10, max: 1, used: 0 },
    ],
  ],
  [
    "attacks",
    [
      { name: "  " },
      { name: "Claw", damage: "sharp", damageType: "constructor", fixedToHit: "5", kind: "odd" },
      { name: "Claw", id: "x y", damage: " 2d6+3 ", ability: "spell", fixedToHit: 5.6 },
      { name: "Claw", id: "mine", kind: "spell", fixedToHit: Number.NaN, damage: "2d6 to all" },
    ],
    [
      { ...attack, id: "a1" },
      { ...attack, id: "a2", damage: "2d6+3", ability: "spell", fixedToHit: 6 },
      { ...attack, id: "mine", kind: "spell", fixedToHit: 0 },
    ],
  ],
  [
    "spellcasting",
    {
      ability: "luck",
      slots: [{ max: 4, used: 9 }, null, { max: 2 }],
      pact: true,
      spells: [
        { name: "Light", slug: "Light!", roll: "bright", notes: "" },
        { name: "Light", slug: "light", level: 12, roll: "1d4", concentration: 1, range: " 5 ft" },
      ],
    },
    {
      ability: null,
      slots: [slot(4, 4), slot(0, 0), slot(2, 0), ...Array(6).fill(slot(0, 0))],
      pact: { level: 1, max: 0, used: 0 },
      spells: [spell, { ...spell, slug: "light", level: 9, roll: "1d4", range: "5 ft" }],
    },
  ],
  [
    "resources",
    [{ name: "Rage", max: 3, used: 5, reset: "daily" }],
    [{ id: "r0", name: "Rage", max: 3, used: 3, reset: "long" }],
  ],
  ["conditions", ["prone", "prone", "sleepy", 7, "stunned"], ["prone", "stunned"]],
  ["conditions", [...Array(15).fill("prone"), "stunned"], ["prone"]],
  ["concentration", ` ${"x".repeat(90)}`, "x".repeat(79)],
  ["concentration", " ", null],
  ["resist", ["fire", "ice", "fire", "cold"], ["fire", "cold"]],
  [
    "inventory",
    [
      {
        name: "Ring",
        qty: -1,
        weight: 0.05,
        equipped: "yes",
        attuned: true,
        kind: "ring",
        armor: [],
        acBonus: 12,
        rarity: " ",
        attackId: "a/1",
        virtual: true,
      },
      { name: "Mail", kind: "armor", armor: { base: 16, maxDex: Number.NaN }, weight: "20" },
    ],
    [
      {
        id: "i0",
        name: "Ring",
        qty: 0,
        notes: "",
        weight: 0.05,
        attuned: true,
        armor: { base: 10, dex: false, maxDex: null },
        acBonus: 10,
      },
      {
        id: "i1",
        name: "Mail",
        qty: 1,
        notes: "",
        kind: "armor",
        armor: { base: 16, dex: false, maxDex: 2 },
      },
    ],
  ],
  ["notes", "a\tb\r\nc\rd\u0000\u007f\u0085 ", "a\tb\ncd\u0085 "],
  ["monster", true, { ...NO_MONSTER, ...NO_ENTRIES, conditionImmunities: [] }],
  [
    "monster",
    { cr: 0.125, traits: [{ name: "Keen" }], conditionImmunities: ["", 7, "x".repeat(40)] },
    {
      ...NO_MONSTER,
      ...NO_ENTRIES,
      cr: 0.125,
      traits: [{ id: "t0", name: "Keen", text: "" }],
      conditionImmunities: ["", "x".repeat(30)],
    },
  ],
  ["monster", 0, null],
  ["xp", 2e6, 1_000_000],
  ["xp", "300", undefined],
  ["inspiration", "true", undefined],
  ["coins", [], { cp: 0, sp: 0, ep: 0, gp: 0, pp: 0 }],
  ["coins", 5, undefined],
  ["rules", 2024, undefined],
  ["rules", "2024", "2024"],
  ["build", { species: "High Elf", feats: ["Tough"] }, undefined],
  ["build", { classId: "monk", feats: [1, "tough"] }, { classId: "monk", feats: ["tough"] }],
])("reads %s from %j", (field, raw, clean) => {
  const sheet = normalizeSheet({ [field]: raw });
  expect(sheet[field]).toStrictEqual(clean);
  expect(field in sheet).toBe(clean !== undefined);
});
