// What people do with the things that they carry.
import { keyed } from "../../basics/sheets/entries";
import { armorClassFromItems } from "../../rules/armor";
import { twoHandedId } from "../../rules/attacks";
import { ATTUNEMENT_MAX } from "../../rules/items";
import type { CharacterSheet, SheetAttack, SheetItem } from "../../rules/sheet";

type Carried = Pick<CharacterSheet, "inventory"> & Partial<Pick<CharacterSheet, "attacks">>;

/** Made on the newest sheet. Null changes nothing. */
export type ItemStep = (sheet: CharacterSheet) => Carried | null;

const isSuit = ({ armor, kind }: SheetItem): boolean => armor !== undefined && kind !== "shield";

const wornSuit = (items: readonly SheetItem[]): SheetItem | undefined =>
  items.find((item) => item.equipped && isSuit(item));

/** Beside the armor class: where it names a suit of armor, it goes by the one that is worn. */
function noteAfter({ acNote, inventory }: CharacterSheet, carried: readonly SheetItem[]) {
  const suit = wornSuit(carried);
  const namesOne = inventory.some((item) => isSuit(item) && item.name === acNote);
  const follows = wornSuit(inventory)?.name === acNote || (suit && namesOne);
  return follows ? suit?.name : acNote;
}

/** Armor class goes by what is worn, and stays as it is once nothing worn says anything about it. */
export function withStep(
  sheet: CharacterSheet,
  step: ItemStep,
  isAcLocked: boolean,
): CharacterSheet | null {
  const carried = step(sheet);
  if (!carried) return null;
  const next = { ...sheet, ...carried };
  if (isAcLocked) return next;
  const { ac } = sheet;
  const acNote = noteAfter(sheet, next.inventory);
  return { ...next, ac: armorClassFromItems(next) ?? ac, acNote };
}

/** For an item that is still there. */
const stepOn =
  (key: string, step: (item: SheetItem, at: number, sheet: CharacterSheet) => Carried): ItemStep =>
  (sheet) => {
    const at = keyed(sheet.inventory).findIndex(([each]) => each === key);
    const item = sheet.inventory[at];
    return item ? step(item, at, sheet) : null;
  };

export const changeItem = (key: string, changes: Partial<SheetItem>): ItemStep =>
  stepOn(key, (item, at, { inventory }) => ({
    inventory: inventory.with(at, { ...item, ...changes }),
  }));

/** Whoever puts on a suit of armor takes off the other one. */
export const equipItem = (key: string, equipped: boolean): ItemStep =>
  stepOn(key, (item, at, { inventory }) => {
    const isChanging = equipped && isSuit(item);
    const others = inventory.map((each) =>
      isChanging && each.equipped && isSuit(each) ? { ...each, equipped: undefined } : each,
    );
    return { inventory: others.with(at, { ...item, equipped: equipped || undefined }) };
  });

export const attunedCount = (items: readonly SheetItem[]): number =>
  items.filter(({ attunement, attuned }) => attunement && attuned).length;

export const attuneItem =
  (key: string, attuned: boolean): ItemStep =>
  (sheet) =>
    attuned && attunedCount(sheet.inventory) >= ATTUNEMENT_MAX
      ? null
      : changeItem(key, { attuned: attuned || undefined })(sheet);

/** Its attacks go with it. */
export const removeItem = (key: string): ItemStep =>
  stepOn(key, ({ attackId }, at, { inventory, attacks }) => ({
    inventory: inventory.toSpliced(at, 1),
    attacks: attackId
      ? attacks.filter(({ id }) => id !== attackId && id !== twoHandedId(attackId))
      : attacks,
  }));

export const addItem =
  (item: SheetItem, itsAttacks: readonly SheetAttack[] = []): ItemStep =>
  ({ inventory, attacks }) => ({
    inventory: [...inventory, item],
    attacks: [...attacks, ...itsAttacks],
  });
