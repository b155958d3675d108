import { expect, test } from "vitest";
import { carriedWeight, carryingCapacity, homebrewSheetItem, inventoryFromItem } from "./items";
import { normalizeSheet } from "./normalizeSheet";
import type { SrdItem } from "./reference";

const item = (changes: Partial<SrdItem>): SrdItem => ({
  id: "thing",
  name: "Thing",
  kind: "gear",
  weight: 0.5,
  cost: 1,
  ...changes,
});
const plain = { id: "i1", name: "Thing", notes: "", weight: 0.5 };

test.each<[changes: Partial<SrdItem>, equip: boolean | undefined, entry: object]>([
  [{}, undefined, { kind: "gear", qty: 1 }],
  [{ kind: "ammo" }, undefined, { kind: "ammo", qty: 20 }],
  [{ kind: "ammo", qty: 7.9 }, undefined, { kind: "ammo", qty: 7 }],
  [{ qty: 1500 }, undefined, { kind: "gear", qty: 999 }],
  [{ kind: "shield" }, undefined, { kind: "shield", qty: 1, acBonus: 2, equipped: true }],
  [{ kind: "shield" }, false, { kind: "shield", qty: 1, acBonus: 2 }],
  [
    { kind: "armor", armor: { base: 14, dex: true, maxDex: 2 } },
    true,
    { kind: "armor", qty: 1, armor: { base: 14, dex: true, maxDex: 2 }, equipped: true },
  ],
  [
    { kind: "magic", magic: { attunement: true, rarity: "Rare", text: "x".repeat(600) } },
    true,
    { kind: "magic", qty: 1, attunement: true, rarity: "Rare", notes: "x".repeat(500) },
  ],
])("an item with %j, worn: %s", (changes, equip, entry) => {
  expect(inventoryFromItem(item(changes), "i1", equip)).toStrictEqual({ ...plain, ...entry });
});

test("takes from a campaign's own item what it says, and nothing that it leaves open", () => {
  const blank = { itemKind: "gear" as const, text: "", rarity: "", attunement: false, acBonus: 0 };
  const armor = { base: 12, dex: true, maxDex: null };
  const cloak = { ...blank, weight: 3, rarity: "Rare", attunement: true, acBonus: 1, armor };
  expect([homebrewSheetItem(blank, "h1"), homebrewSheetItem(cloak, "h1")]).toStrictEqual([
    { kind: "gear", weight: 0, homebrewId: "h1" },
    {
      kind: "gear",
      weight: 3,
      attunement: true,
      rarity: "Rare",
      acBonus: 1,
      armor,
      homebrewId: "h1",
    },
  ]);
});

test("weighs what is carried, coins too", () => {
  const inventory = [{ name: "Rope", qty: 3, weight: 2.5 }, { name: "Feather" }];
  expect(carriedWeight(normalizeSheet({ inventory, coins: { gp: 60 } }))).toBe(8.7);
  expect([
    carryingCapacity(10),
    carryingCapacity(10, "tiny"),
    carryingCapacity(10, "large"),
    carryingCapacity(-3),
  ]).toEqual([150, 75, 300, 0]);
});
