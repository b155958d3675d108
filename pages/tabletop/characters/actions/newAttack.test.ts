import { expect, test } from "vitest";
import { newAttack, type TypedAttack, whatIsWrong } from "./newAttack";

const typed = (changes: Partial<TypedAttack>): TypedAttack => ({
  name: " Frying pan ",
  kind: "melee",
  ability: "str",
  damage: "1d8",
  damageType: "fire",
  range: "",
  ...changes,
});

const SHAPE = "Damage like 1d8 or 2d6+1.";

test.each([
  ["d8", null],
  [" 2D6+1 ", null],
  ["1d10-1", null],
  ["1d8 + 2", SHAPE],
  ["2d6+1d4", SHAPE],
  ["8", SHAPE],
  ["0d6", "You can roll 1 to 100 dice at once."],
  ["1d1", "Dice can have 2 to 1000 sides."],
])("damage of %j", (damage, wrong) => {
  expect(whatIsWrong(typed({ damage }))).toBe(wrong);
});

test("it has a name, and a spell adds nothing to its damage", () => {
  expect(whatIsWrong(typed({ name: "  ", damage: "8" }))).toBe("Give it a name.");
  expect(newAttack(typed({ kind: "spell", damage: " d8 " }))).toMatchObject({
    name: "Frying pan",
    damage: "d8",
    damageAbility: false,
    proficient: true,
  });
});
