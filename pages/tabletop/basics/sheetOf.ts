import type { Character } from "../../../bridge/records/tabletop/Character";
import { normalizeSheet } from "../rules/normalizeSheet";
import type { CharacterSheet } from "../rules/sheet";

const read = new WeakMap<object, CharacterSheet>();

/** For showing and for counting; null for a character of whom I know only what everybody does. */
export function sheetOf(character: Character | null | undefined): CharacterSheet | null {
  if (!character?.full) return null;
  const { sheet } = character;
  const known = read.get(sheet) ?? normalizeSheet(sheet);
  read.set(sheet, known);
  return known;
}
