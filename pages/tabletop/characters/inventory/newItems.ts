// How things come into an inventory. None of them is worn at once.
import type { HomebrewEntry } from "../../../../bridge/records/tabletop/Homebrew";
import { pieceId } from "../../basics/ids";
import { attacksFromItem } from "../../rules/attacks";
import { homebrewSheetItem, inventoryFromItem } from "../../rules/items";
import { textOf } from "../../rules/reading";
import type { SrdItem } from "../../rules/reference";
import {
  type CharacterSheet,
  SHEET_LIMITS,
  type SheetAttack,
  type SheetItem,
} from "../../rules/sheet";

const NOTES_MAX = 500;

export interface NewItem {
  item: SheetItem;
  /** Those that it makes. */
  attacks: SheetAttack[];
}

/** A weapon brings its attacks, if the sheet has room for them. */
export function itemFromRules(srd: SrdItem, { abilities, attacks }: CharacterSheet): NewItem {
  const item = inventoryFromItem(srd, pieceId("i"), false);
  const made = attacksFromItem(srd, abilities, pieceId("a"));
  const [first] = made;
  if (!first || attacks.length + made.length > SHEET_LIMITS.attacks) return { item, attacks: [] };
  return { item: { ...item, attackId: first.id }, attacks: made };
}

export const itemFromHomebrew = ({ id, name, data }: HomebrewEntry): SheetItem => ({
  id: pieceId("i"),
  name,
  qty: 1,
  notes: textOf(data.text, NOTES_MAX),
  ...homebrewSheetItem(data, id),
});

const WHERE_ATTACKS_ARE = [
  "",
  " Its attack is in Actions.",
  " Its one- and two-handed attacks are in Actions.",
];

export const addedLine = ({ item, attacks }: NewItem): string =>
  `${item.name} added.${WHERE_ATTACKS_ARE[attacks.length]}`;
