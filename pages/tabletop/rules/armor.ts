// How well somebody is protected by what they wear.
import { sumOf } from "./arithmetic";
import { mod } from "./numbers";
import type { CharacterSheet, SheetArmor, SheetItem } from "./sheet";

const armorClassOf = ({ base, dex, maxDex }: SheetArmor, dexterity: number): number =>
  base + (dex ? Math.min(dexterity, maxDex ?? Infinity) : 0);

/** Null when nothing that is worn says anything about it. */
export function armorClassFromItems(sheet: CharacterSheet): number | null {
  const worn = sheet.inventory.filter(
    ({ equipped, attunement, attuned }) => equipped && (!attunement || attuned),
  );
  const bonus = sumOf(worn.map(({ acBonus = 0 }) => acBonus));
  const dexterity = mod(sheet, "dex");
  const armored = worn.flatMap(({ armor }) => (armor ? [armorClassOf(armor, dexterity)] : []));
  if (armored.length === 0 && bonus === 0) return null;
  return bonus + (armored.length > 0 ? Math.max(...armored) : 10 + dexterity);
}

/** Takes off all but the first of the best. */
function wearOnlyBest(worn: readonly SheetItem[], worthOf: (item: SheetItem) => number): void {
  const most = Math.max(...worn.map(worthOf));
  const best = worn.find((item) => worthOf(item) === most);
  for (const item of worn) if (item !== best) delete item.equipped;
}

/** Nobody wears two armors or two shields. Changes the list that it is given. */
export function wearBestArmor(inventory: readonly SheetItem[], dexMod: number): void {
  const worn = inventory.filter(({ equipped }) => equipped);
  wearOnlyBest(
    worn.filter(({ armor }) => armor),
    ({ armor }) => (armor ? armorClassOf(armor, dexMod) : 0),
  );
  wearOnlyBest(
    worn.filter(({ kind }) => kind === "shield"),
    () => 0,
  );
}
