import type { Character } from "../../../../bridge/records/tabletop/Character";
import type { TableState } from "../../../../bridge/records/tabletop/TableState";
import { reuse } from "../../../foundation/answers/reuse";
import { perSession } from "../../../foundation/answers/session";
import { normalizeSheet } from "../../rules/normalizeSheet";
import type { CharacterSheet } from "../../rules/sheet";

const read = new WeakMap<object, CharacterSheet>();
/** The last one of each character, by its id. */
const newest = perSession(() => new Map<string, CharacterSheet>());

/**
 * For showing and for counting; null for a character of whom I know only what everybody does. What is as it
 * was in the last sheet of the same character is the same object, and so isn't drawn again.
 */
export function sheetOf(character: Character | null | undefined): CharacterSheet | null {
  if (!character?.full) return null;
  const { id, sheet } = character;
  const known = read.get(sheet);
  if (known) return known;
  const next = reuse(newest().get(id), normalizeSheet(sheet));
  read.set(sheet, next);
  newest().set(id, next);
  return next;
}

export const characterBy = (
  { characters }: Pick<TableState, "characters">,
  id: string | null | undefined,
): Character | undefined => characters.find((character) => character.id === id);

/** Empty for one who has just gone. */
export const nameBy = (t: Pick<TableState, "characters">, id: string): string =>
  characterBy(t, id)?.name ?? "";

/** For what is still drawn when its character has just gone: the last that was known. */
export const sheetBy = (t: Pick<TableState, "characters">, id: string): CharacterSheet =>
  sheetOf(characterBy(t, id)) ?? newest().get(id) ?? normalizeSheet(null);
