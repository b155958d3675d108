// What somebody carries: how it comes into the inventory, and how much of it they can bear.
import { round, sumOf } from "./arithmetic";
import { itemExtras } from "./normalizeSheet";
import { choiceOf, recordOf } from "./reading";
import type { SrdItem } from "./reference";
import type { CharacterSheet, SheetItem } from "./sheet";
import type { CreatureSize } from "./vocabulary";

/** At once, of the items that need it. */
export const ATTUNEMENT_MAX = 3;

const QTY_MAX = 999;
const NOTES_MAX = 500;
const WORN_KINDS = ["armor", "shield", "weapon"];

export function inventoryFromItem(item: SrdItem, id: string, equip = true): SheetItem {
  const { name, kind, weight, qty = 0, armor, magic } = item;
  const usualQty = kind === "ammo" ? 20 : 1;
  return {
    id,
    name,
    qty: qty > 0 ? Math.min(Math.floor(qty), QTY_MAX) : usualQty,
    notes: magic?.text.slice(0, NOTES_MAX) ?? "",
    ...itemExtras({
      weight,
      kind,
      armor,
      acBonus: kind === "shield" ? 2 : undefined,
      attunement: magic?.attunement,
      rarity: magic?.rarity,
      equipped: equip && WORN_KINDS.includes(kind),
    }),
  };
}

/** Those fields of an inventory's item that come from what the campaign says of its own entry. */
export function homebrewSheetItem(data: unknown, homebrewId: string) {
  const { itemKind, weight = 0, attunement, rarity, acBonus, armor } = recordOf(data);
  return itemExtras({
    kind: choiceOf(itemKind, ["armor", "shield", "weapon", "gear"], "magic"),
    weight,
    attunement,
    rarity,
    acBonus: acBonus || undefined,
    armor,
    homebrewId,
  });
}

const COINS_IN_POUND = 50;

/** In pounds, with one decimal. */
export function carriedWeight({ inventory, coins }: CharacterSheet): number {
  const items = sumOf(inventory.map(({ weight = 0, qty }) => weight * qty));
  const purse = coins ? sumOf(Object.values(coins)) / COINS_IN_POUND : 0;
  return round((items + purse) * 10) / 10;
}

const SIZE_FACTORS = new Map<CreatureSize, number>([
  ["tiny", 0.5],
  ["large", 2],
  ["huge", 4],
  ["gargantuan", 8],
]);

/** In pounds. */
export const carryingCapacity = (strength: number, size: CreatureSize = "medium"): number =>
  Math.max(0, strength) * 15 * (SIZE_FACTORS.get(size) ?? 1);
