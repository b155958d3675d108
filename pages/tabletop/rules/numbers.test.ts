import { expect, test } from "vitest";
import { normalizeSheet } from "./normalizeSheet";
import {
  abilityMod,
  applyDamage,
  crLabel,
  heal,
  hpState,
  initiativeBonus,
  nextLevelXp,
  passivePerception,
  profBonus,
  saveBonus,
  sheetProf,
  sizeCells,
  skillBonus,
  spellAttackBonus,
  spellSaveDc,
  xpForCr,
} from "./numbers";

test("modifiers and proficiency grow in steps", () => {
  expect([1, 9, 10, 11, 30].map(abilityMod)).toEqual([-5, -1, 0, 0, 10]);
  expect([0, 4, 5, 17, 25].map(profBonus)).toEqual([2, 2, 3, 6, 6]);
});

test("works out the bonuses of a sheet, unless somebody has set them", () => {
  const sheet = normalizeSheet({
    abilities: { dex: 14, wis: 8, cha: 18 },
    classes: [
      { name: "Bard", level: 4 },
      { name: "Rogue", level: 1 },
    ],
    saves: { dex: true, wis: true },
    saveOverrides: { wis: 0 },
    skills: { perception: 2, stealth: 1, arcana: 2 },
    skillOverrides: { arcana: 0 },
    initiativeBonus: 5,
    spellcasting: { ability: "cha" },
  });
  expect({
    saves: [saveBonus(sheet, "dex"), saveBonus(sheet, "wis"), saveBonus(sheet, "cha")],
    skills: [skillBonus(sheet, "stealth"), skillBonus(sheet, "arcana")],
    passive: passivePerception(sheet),
    initiative: initiativeBonus(sheet),
    spells: [spellSaveDc(sheet), spellAttackBonus(sheet)],
  }).toEqual({ saves: [5, 0, 4], skills: [5, 0], passive: 15, initiative: 7, spells: [15, 7] });
  expect([sheetProf(normalizeSheet({})), sheetProf({ ...sheet, profOverride: 0 })]).toEqual([2, 0]);
});

test.each<[...given: Parameters<typeof applyDamage>, hp: number, temp: number, taken: number]>([
  [10, 5, 8, {}, 7, 0, 8],
  [10, 5, 3, {}, 10, 2, 3],
  [3, -4, 10, {}, 0, 0, 10],
  [10, 0, 7.9, {}, 3, 0, 7],
  [10, 0, -7, {}, 10, 0, 0],
  [20, 0, 7, { resist: true }, 17, 0, 3],
  [20, 0, 7, { vulnerable: true }, 6, 0, 14],
  [20, 0, 7, { resist: true, vulnerable: true }, 14, 0, 6],
  [20, 0, 7, { immune: true, vulnerable: true }, 20, 0, 0],
])("of %i hit points and %i more, damage of %d with %j leaves %i and %i", (...row) => {
  const [hp, temp, amount, mods, ...left] = row;
  expect(Object.values(applyDamage(hp, temp, amount, mods))).toEqual(left);
});

test("healing ends at the maximum, and half of it is bloodied", () => {
  expect([heal(-3, 20, 5), heal(18, 20, 5), heal(25, 20, 0), heal(5, 20, -2)]).toEqual([
    5, 20, 20, 5,
  ]);
  expect([hpState(5, 10), hpState(6, 10), hpState(0, 10), hpState(3, 0)]).toEqual([
    "bloodied",
    "healthy",
    "defeated",
    "healthy",
  ]);
});

test("looks up ratings, levels and sizes, and has an answer to those it doesn't know", () => {
  expect([0.125, 0.25, 0.5, 3].map(crLabel)).toEqual(["1/8", "1/4", "1/2", "3"]);
  expect([0.125, 30, 0.3, 31].map(xpForCr)).toEqual([25, 155_000, 0, 0]);
  expect([0, 1, 19, 20].map(nextLevelXp)).toEqual([300, 300, 355_000, null]);
  expect(["tiny", "large", "gargantuan", "constructor", null].map(sizeCells)).toEqual([
    1, 2, 4, 1, 1,
  ]);
});
