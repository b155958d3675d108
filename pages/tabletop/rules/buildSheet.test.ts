/*
 * Checks the way from a player's choices to a finished sheet, along with the rules for hit points
 * and homebrew entries. The reference data comes from shared helpers, and tests override the
 * entries they are about. Choices start from an elf fighter of the first level and are changed in
 * the same way. Large results are compared by the fields that matter, not as a whole.
 */
import { expect, test } from "vitest";
import {
  aBackground,
  aClass,
  anItem,
  aSpecies,
  aSpell,
  aWeapon,
  builderData,
} from "../../../tests/rulesReference";
import { buildSheet } from "./buildSheet";
import type { BuildChoices } from "./choices";
import { hitPointFormula, hitPointsFor } from "./hitPoints";
import { withHomebrew } from "./homebrew";
import { blankSheet, normalizeSheet } from "./normalizeSheet";
import { sheetSpellFrom } from "./spells";

const choices = (changes: Partial<BuildChoices>): BuildChoices => ({
  speciesId: "elf",
  subId: null,
  classId: "fighter",
  subclassId: null,
  level: 1,
  backgroundId: "acolyte",
  base: { str: 15, dex: 14, con: 13, int: 12, wis: 10, cha: 8 },
  bonus: {},
  asi: [],
  skills: ["athletics", "insight"],
  hp: "average",
  spells: [],
  equipment: [],
  gold: 0,
  alignment: "Chaotic good",
  ...changes,
});

test("a fighter of the fourth level, with all that came together", () => {
  const feat = { name: "Magic Initiate", text: "Knows a trick." };
  const data = builderData({
    species: [
      aSpecies({
        skills: ["perception"],
        subs: [
          { id: "wood", name: "Elf: Wood", speed: 35, traits: [{ name: "Toughness", text: "" }] },
        ],
      }),
    ],
    backgrounds: [aBackground({ feat })],
  });
  const armor = { base: 14, dex: true, maxDex: 2 };
  // The spells passed in do not reach the sheet, since a fighter has no spellcasting ability.
  const sheet = buildSheet(
    data,
    choices({
      subId: "wood",
      subclassId: "champion",
      level: 4,
      asi: [{ kind: "feat", featId: "alert" }],
      equipment: [
        anItem({ id: "leather", name: "Leather", kind: "armor", armor: { ...armor, base: 11 } }),
        anItem({ id: "scale", name: "Scale Mail", kind: "armor", armor }),
        aWeapon("longsword", "Longsword", { versatile: "1d10" }),
      ],
      gold: 12.35,
      spells: [sheetSpellFrom(aSpell())],
    }),
  );
  // Scale Mail gives 14 + 2 = 16, while the cap of 2 stops Leather at 13. The 12.35 gold become 12
  // gp, 3 sp and 5 cp, and the background adds 15 gp. Speed comes from the subspecies, darkvision
  // from the species. Religion was not picked, so it is the background that brings it.
  expect(sheet).toMatchObject({
    rules: "2014",
    race: "Elf (Wood)",
    classes: [{ name: "Fighter", level: 4, subclass: "Champion" }],
    saves: { str: true, con: true },
    skills: { athletics: 1, insight: 1, religion: 1, perception: 1 },
    speed: 35,
    senses: "Darkvision 60 ft",
    // 10 + 3 × 6, and for each level 1 by the score and 1 by the trait.
    hp: { current: 36, max: 36, temp: 0 },
    hitDice: [{ die: 10, max: 4, used: 0 }],
    ac: 16,
    acNote: "Scale Mail",
    coins: { cp: 5, sp: 3, ep: 0, gp: 27, pp: 0 },
    build: { species: "elf", sub: "wood", subclass: "champion", feats: ["alert"] },
    spellcasting: { ability: null, spells: [] },
  });
  // The letter tells the source: s for species and subspecies together, b background, c class, u
  // subclass, f feats. Each letter counts from 0.
  expect(sheet.features.map(({ id, name }) => `${id} ${name}`)).toEqual([
    "s0 Keen Senses",
    "s1 Toughness",
    "b0 Magic Initiate (feat)",
    "c0 Trick 1 (Fighter 1)",
    "c1 Trick 2 (Fighter 2)",
    "c2 Trick 3 (Fighter 3)",
    "c3 Trick 4 (Fighter 4)",
    "u0 Improved Critical (Champion 3)",
    "f0 Alert (feat)",
  ]);
  // The longsword has index 2, hence a2. Its entry links to the attack with one hand, not to
  // a2-2h. Leather was taken off in favor of Scale Mail.
  expect(sheet.inventory.map(({ equipped, attackId }) => [equipped, attackId])).toEqual([
    [undefined, undefined],
    [true, undefined],
    [true, "a2"],
  ]);
  expect(sheet.attacks.map(({ id, damage }) => [id, damage])).toEqual([
    ["a2", "1d8"],
    ["a2-2h", "1d10"],
  ]);
});

test("a subclass counts from its level on, and placeholders of a class table are no features", () => {
  const names = ["Spellcasting", "Martial Archetype feature", "Fighter Subclass", "Action Surge"];
  const levels = aClass().levels.map((row) => ({
    ...row,
    features: names.map((name) => ({ name, text: "" })),
  }));
  const data = builderData({ classes: [aClass({ levels })] });
  // Level 1 lies below the subclass level, so the chosen champion is not named, and only the first
  // row of the class table gives features.
  const sheet = buildSheet(data, choices({ subclassId: "champion" }));
  expect(sheet.classes[0]?.subclass).toBe(undefined);
  expect(sheet.features.map(({ name }) => name)).toEqual([
    "Keen Senses",
    "Action Surge (Fighter 1)",
  ]);
});

test("a wizard has slots and the spells that were picked; without a class there is a blank sheet", () => {
  const spells = [sheetSpellFrom(aSpell())];
  const wizard = buildSheet(builderData(), choices({ classId: "wizard", level: 5, spells }));
  expect(wizard.spellcasting).toMatchObject({ ability: "int", pact: null, spells });
  expect(wizard.spellcasting.slots.map(({ max }) => max)).toEqual([4, 3, 2, 0, 0, 0, 0, 0, 0]);
  // The reference holds no bard, so no class is found.
  expect(buildSheet(builderData(), choices({ classId: "bard" }))).toEqual(blankSheet());
});

test("what a campaign made up stands behind the rest, as far as it makes sense", () => {
  // The speed is no number and falls back to 30; the trait without a name is dropped.
  const tortle = {
    size: "huge",
    speed: "fast",
    traits: [{ name: "Shell" }, {}],
    bonuses: { str: 2 },
  };
  const { species, backgrounds } = withHomebrew(builderData(), [
    { id: "1", kind: "species", name: "Tortle", data: tortle },
    { id: "2", kind: "background", name: "Cook", data: { skills: ["nature", "cooking"] } },
    { id: "3", kind: "feat", name: "Chef", data: null },
  ]);
  expect([species.map(({ id }) => id), backgrounds.map(({ id }) => id)]).toEqual([
    ["elf", "hb-1"],
    ["acolyte", "hb-2"],
  ]);
  expect(species[1]).toMatchObject({
    size: "huge",
    speed: 30,
    traits: [{ name: "Shell", text: "" }],
    bonuses: { str: 2 },
  });
  expect(backgrounds[1]).toMatchObject({ skills: ["nature"], gold: 0, homebrew: true });
  // toMatchObject lets extra keys pass, so the absence needs a check of its own.
  expect(backgrounds[1]).not.toHaveProperty("feature");
});

test("hit points: each level after the first gives at least one, and missing rolls count as the average", () => {
  const d8 = { hitDie: 8 } as const;
  // Level by level: 10 + 7 + 7 with an average of 5; 6 + 1 + 6, where a roll of 1 less 2 is raised
  // to 1; 8 + 8 + 5 for the missing roll; 8 - 9 raised to 1; 9 + 6 with one extra for each level.
  expect([
    hitPointsFor(d8, 3, 2, "average"),
    hitPointsFor(d8, 3, -2, [1, 8]),
    hitPointsFor(d8, 3, 0, [8]),
    hitPointsFor(d8, 1, -9, "average"),
    hitPointsFor(d8, 2, 0, "average", 1),
  ]).toEqual([24, 13, 21, 1, 15]);
  const sheet = (con: number, hitDice: object[]) => normalizeSheet({ abilities: { con }, hitDice });
  // The modifier counts once for each die: 2 × 3 makes +6, and -1 × 2 makes -2. Without dice there
  // is no formula.
  expect([
    hitPointFormula(sheet(14, [{ die: 8, max: 3 }])),
    hitPointFormula(sheet(8, [{ die: 6, max: 2 }])),
    hitPointFormula(sheet(10, [{ die: 8, max: 0 }])),
  ]).toEqual(["3d8+6", "2d6-2", null]);
});
