/*
 * Runs selections through the real gear tables against a small made-up shop, and checks the
 * equipment, the money left and the first thing still to do. Choices from the shop and the wording
 * of coins are tested beside it.
 */
import { expect, test } from "vitest";
import { anItem, aWeapon } from "../../../tests/rulesReference";
import { coinText } from "./coins";
import { emptyGear, type GearSelection, gearFor, pickChoices, resolveGear } from "./startingGear";

const SHOP = [
  aWeapon("handaxe", "Handaxe", { category: "simple" }),
  aWeapon("dart", "Dart", { category: "simple", ranged: true }),
  aWeapon("greataxe", "Greataxe", { cost: 30 }),
  aWeapon("longsword", "Longsword"),
  anItem({ id: "shield", name: "Shield", kind: "shield" }),
  anItem({ id: "candle", name: "Candle", cost: 0.1 }),
  anItem({ id: "wand", name: "Wand" }),
  anItem({ id: "crystal", name: "Crystal" }),
  anItem({ id: "tent", name: "Tent", cost: 50 }),
];

/**
 * Fills in what a case leaves out of its selection, and shortens each item to its id and number.
 */
const resolve = (rules: "2014" | "2024", cls: string, selection: Partial<GearSelection> = {}) => {
  const gear = resolveGear(gearFor(rules, cls), { ...emptyGear(), ...selection }, SHOP);
  return { ...gear, equipment: gear.equipment.map(({ id, qty }) => `${id} ${qty}`) };
};

// Just the first open step is reported, so a later one shows once those before it are done. The
// line has a number only where a table has several.
test("says what is still to choose, line by line", () => {
  const open = (...given: Parameters<typeof resolve>) => resolve(...given).open;
  // One place for each line, counted from 0; null or an absent place leaves the line open.
  const chosen = [0, 1, 1, 0];
  expect([
    open("2014", "fighter"),
    open("2014", "fighter", { options: [0, null, 0] }),
    open("2014", "fighter", { options: chosen }),
    open("2014", "fighter", {
      options: chosen,
      picks: { "c1.0.0": "longsword", "c1.0.1": "longsword" },
    }),
    open("2024", "fighter"),
    open("2014", "artificer"),
  ]).toEqual([
    "Choose line 1 of your starting equipment.",
    "Choose line 2 of your starting equipment.",
    "Pick the items marked “Choose”.",
    null,
    "Choose your starting equipment.",
    null,
  ]);
});

test("the same item comes once, with its number; what the reference lacks is left out", () => {
  // The pick adds one handaxe to the two that the table gives by itself.
  const picks = { "c1.0.0": "handaxe", "c1.0.1": "longsword" };
  expect(resolve("2014", "fighter", { options: [0, 1, 1, 0], picks }).equipment).toEqual([
    "handaxe 3",
    "longsword 1",
  ]);
});

test("buys in order for as long as there is money, to the last copper", () => {
  const barbarian = (option: number, bought: string[]) =>
    resolve("2024", "barbarian", { options: [option], bought });
  // Of 75 gold the tent leaves 25. The greataxe at 30 is passed over without ending the purchase,
  // and two candles at 0.1 each leave 24.8.
  expect(barbarian(1, ["tent", "greataxe", "candle", "candle"])).toEqual({
    equipment: ["tent 1", "candle 2"],
    gold: 24.8,
    budget: 24.8,
    shopping: true,
    open: null,
  });
  // Without a shop in the option, what was bought is ignored and its gold stays whole.
  expect(barbarian(0, ["tent"])).toMatchObject({ gold: 15, shopping: false });
});

test("offers weapons by kind and name, and focuses in their order", () => {
  const names = (from: Parameters<typeof pickChoices>[0]["from"]) =>
    pickChoices({ from }, SHOP).map(({ name }) => name);
  // The shop lists the handaxe before the dart and the wand before the crystal, so neither result
  // can come from its order.
  expect([names("simple"), names("simple-melee"), names("arcane-focus")]).toEqual([
    ["Dart", "Handaxe"],
    ["Handaxe"],
    ["Crystal", "Wand"],
  ]);
});

// Coins that come to nothing are left out, unless there is no money at all.
test.each([
  [0, "0 gp"],
  [15.5, "15 gp, 5 sp"],
  [0.25, "2 sp, 5 cp"],
  [2.07, "2 gp, 7 cp"],
])("%s gold pieces are %s", (gold, text) => {
  expect(coinText(gold)).toBe(text);
});
