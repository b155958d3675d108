import { expect, test } from "vitest";
import { aSpell, builderData } from "../../../tests/rulesReference";
import { type LevelUpChoice, levelUpPreview, levelUpSheet } from "./levelUp";
import { normalizeSheet } from "./normalizeSheet";
import { sheetSpellFrom } from "./spells";

const NOTHING: LevelUpChoice = { spells: [] };
const fighter = (level: number, more: object = {}) =>
  normalizeSheet({
    classes: [{ name: "fighter", level, hitDie: 10 }],
    hp: { max: 30, current: 20 },
    hitDice: [{ die: 10, max: level, used: 1 }],
    ...more,
  });
const up = (sheet: ReturnType<typeof fighter>, choice: Partial<LevelUpChoice> = {}) =>
  levelUpSheet(builderData(), sheet, { ...NOTHING, ...choice });

test("where there is no next level, the sheet stays the very same", () => {
  const sheets = [fighter(20), normalizeSheet({}), normalizeSheet({ classes: [{ name: "Chef" }] })];
  for (const sheet of sheets) {
    expect(levelUpPreview(builderData(), sheet)).toBeNull();
    expect(up(sheet)).toBe(sheet);
  }
});

test("a class that was renamed since it was chosen rises as what it is called now", () => {
  const chosen = { classId: "fighter" };
  const nextOf = (name: string) =>
    levelUpPreview(builderData(), normalizeSheet({ classes: [{ name }], build: chosen }))?.cls.name;
  expect([nextOf("wizard"), nextOf("Sellsword")]).toEqual(["Wizard", "Fighter"]);
});

test("hit points rise by the die and the constitution, for earlier levels too", () => {
  const con = (score: number) => ({ abilities: { con: score } });
  const maxAfter = (...given: Parameters<typeof up>) => up(...given).hp.max;
  expect(up(fighter(3))).toMatchObject({
    hp: { max: 36, current: 26 },
    hitDice: [{ max: 4, used: 1 }],
  });
  expect([
    maxAfter(fighter(3, con(4)), { rolled: 1 }),
    maxAfter(fighter(3, con(15)), { asi: { kind: "asi", plus: { con: 1 } } }),
    maxAfter(fighter(3, { race: "Dwarf", features: [{ name: "Dwarven Toughness" }] })),
    maxAfter(fighter(3, { race: "Elf", features: [{ name: "Toughness" }] })),
  ]).toEqual([31, 42, 37, 36]);
});

test("nothing that was higher comes down: neither a score nor an armor class set by hand", () => {
  const shield = { inventory: [{ name: "Shield", acBonus: 2, equipped: true }] };
  const dex = (ac: number, score = 19) =>
    up(fighter(3, { ...shield, ac, abilities: { dex: score } }), {
      asi: { kind: "asi", plus: { dex: 2 } },
    });
  expect([dex(16), dex(19), dex(18, 22)].map(({ ac, abilities }) => [ac, abilities.dex])).toEqual([
    [17, 20],
    [19, 20],
    [18, 22],
  ]);
});

test("a subclass brings what it has had before; a feature that is there already comes once", () => {
  const third = up(fighter(2, { features: [{ name: "Trick 3 (Fighter 3)" }] }), {
    subclassId: "champion",
    asi: { kind: "feat", featId: "alert" },
  });
  expect(third.features.map(({ name }) => name)).toEqual([
    "Trick 3 (Fighter 3)",
    "Improved Critical (Champion 3)",
    "Alert (feat)",
  ]);
  expect(third).toMatchObject({
    classes: [{ level: 3, subclass: "Champion" }],
    build: { subclass: "champion", feats: ["alert"] },
  });
  const seventh = up(fighter(6, { build: third.build }));
  expect(seventh.features.map(({ name }) => name)).toEqual([
    "Trick 7 (Fighter 7)",
    "Remarkable Athlete (Champion 7)",
  ]);
});

test.each<[classes: string, slots: number[], pact: number | null]>([
  ["Wizard 4 full", [4, 3, 2], null],
  ["Wizard 5 full, Cleric 3 full", [4, 3, 3, 3, 1], null],
  ["Wizard 1 full, Warlock 3 pact", [3], 2],
  ["Wizard 4 full, Fighter 3 none", [4, 3, 2], null],
])("the slots after %s", (line, slots, pact) => {
  const classes = line.split(", ").map((each) => {
    const [name, level, caster] = each.split(" ");
    return { name, level: Number(level), caster, hitDie: 6 };
  });
  const spell = sheetSpellFrom(aSpell());
  const spellcasting = { slots: [{ max: 4, used: 4 }], spells: [spell] };
  const after = up(normalizeSheet({ classes, spellcasting }), { spells: [spell] }).spellcasting;
  expect(after.slots.map(({ max }) => max).filter((max) => max > 0)).toEqual(slots);
  expect([after.pact?.max ?? null, after.spells.length]).toEqual([pact, 1]);
  expect(after.slots[0]?.used).toBe(Math.min(4, slots[0] ?? 0));
});
