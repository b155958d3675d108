// Finds what a sheet names in the rules reference: one question after the other, so that the server is not
// flooded.
import { answerOf } from "../../../foundation/answers/session";
import { findItems, findSpells, spellDetails } from "../../basics/reference";
import { inventoryFromItem } from "../../rules/items";
import type { RulesSet } from "../../rules/rulesSets";
import type { CharacterSheet, SheetItem, SheetSpell } from "../../rules/sheet";
import { sheetSpellFrom } from "../../rules/spells";

const SPELLS_MAX = 80;

/** Whether somebody still waits for the rest. */
type IsWanted = () => boolean;
const always: IsWanted = () => true;

const isCalled = (name: string) => (one: { name: string }) =>
  one.name.toLowerCase() === name.toLowerCase();

async function spellCalled(rules: RulesSet, name: string): Promise<SheetSpell | null> {
  const answer = await answerOf(findSpells({ rules, words: name }));
  const found = answer?.ok ? answer.data.find(isCalled(name)) : undefined;
  const spell = found ? await spellDetails(rules, found.slug) : null;
  return spell && sheetSpellFrom(spell);
}

export async function matchSpells(
  rules: RulesSet,
  names: readonly string[],
  isWanted = always,
): Promise<{ spells: SheetSpell[]; unmatched: string[] }> {
  const spells: SheetSpell[] = [];
  const unmatched: string[] = [];
  for (const [at, name] of names.entries()) {
    const spell = at < SPELLS_MAX && isWanted() ? await spellCalled(rules, name) : null;
    if (!spell) unmatched.push(name);
    // Some sheets name it once for each class that knows it.
    else if (!spells.some(({ slug }) => slug === spell.slug)) spells.push(spell);
  }
  return { spells, unmatched };
}

async function matchItem(
  rules: RulesSet,
  line: SheetItem,
  attacks: CharacterSheet["attacks"],
): Promise<SheetItem> {
  const answer = await answerOf(findItems({ rules, words: line.name }));
  const item = answer?.ok ? answer.data.find(isCalled(line.name)) : undefined;
  if (!item) return line;
  const attack = attacks.find(isCalled(item.name));
  return {
    // Worn, not held: nobody knows what their hands are full of.
    ...inventoryFromItem(item, line.id, item.kind !== "weapon"),
    qty: line.qty,
    notes: line.notes,
    ...(attack && { attackId: attack.id }),
  };
}

/** The inventory, with all that the rules know of it. */
export async function matchItems(
  rules: RulesSet,
  { inventory, attacks }: CharacterSheet,
  isWanted = always,
): Promise<SheetItem[]> {
  const matched: SheetItem[] = [];
  for (const line of inventory)
    matched.push(isWanted() ? await matchItem(rules, line, attacks) : line);
  return matched;
}
