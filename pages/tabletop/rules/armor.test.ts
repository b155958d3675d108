/*
 * Checks the armor class that worn items add up to, and that only the best armor and one shield
 * stay on, both with inventories passed through normalizeSheet first.
 */
import { expect, test } from "vitest";
import { armorClassFromItems, wearBestArmor } from "./armor";
import { normalizeSheet } from "./normalizeSheet";

const armor = (base: number, dex = false, maxDex: number | null = null) => ({
  name: `Armor ${base}`,
  equipped: true,
  armor: { base, dex, maxDex },
});
const shield = { name: "Shield", kind: "shield", acBonus: 2, equipped: true };
const ring = { name: "Ring", acBonus: 1, attunement: true, equipped: true };

// Two armors do not add up: with dexterity 14, 11 + 2 loses to 14 + 0. A shield alone rests on 10
// + 2, and a ring that needs attunement counts only once it is attuned.
test.each<[dexterity: number, inventory: object[], armorClass: number | null]>([
  [18, [armor(12, true)], 16],
  [18, [armor(15, true, 2)], 17],
  [8, [armor(15, true, 2)], 14],
  [18, [armor(16), shield], 18],
  [14, [armor(11, true), armor(14, true, 0)], 14],
  [14, [shield], 14],
  [14, [ring, { ...armor(18), equipped: false }], null],
  [14, [{ ...ring, attuned: true }], 13],
])("with dexterity %i, %j protects by %s", (dex, inventory, armorClass) => {
  expect(armorClassFromItems(normalizeSheet({ abilities: { dex }, inventory }))).toBe(armorClass);
});

test("wears the best armor and one shield, the first of equals", () => {
  const { inventory } = normalizeSheet({
    inventory: [
      { ...armor(30), equipped: false },
      armor(12, true),
      armor(15),
      armor(13, true, 2),
      shield,
      shield,
      ring,
    ],
  });
  // With a modifier of 3 the worn armors all come to 15 (12 + 3, 15, 13 + 2), so the first stays.
  // The 30 is not worn and does not compete.
  wearBestArmor(inventory, 3);
  expect(inventory.map((item) => "equipped" in item)).toEqual([
    false,
    true,
    false,
    false,
    true,
    false,
    true,
  ]);
  wearBestArmor([], 3);
});
