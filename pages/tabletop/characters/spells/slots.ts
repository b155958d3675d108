// What a spell takes out of whoever casts it.
import { within } from "../../rules/arithmetic";
import type { CharacterSheet, SheetSlot, SheetSpell, SheetSpellcasting } from "../../rules/sheet";

/** Those of one spell level, or those of a pact. */
export type SlotKind = number | "pact";

const isFree = ({ max, used }: SheetSlot) => used < max;

/** One more is used, or one comes back. */
export const spent = <Slot extends SheetSlot>(slot: Slot, by: 1 | -1): Slot => ({
  ...slot,
  used: within(0, slot.used + by, slot.max),
});

function withUsed(casting: SheetSpellcasting, kind: SlotKind, by: 1 | -1): SheetSpellcasting {
  const { slots, pact } = casting;
  if (kind === "pact") return { ...casting, pact: pact && spent(pact, by) };
  return { ...casting, slots: slots.map((slot, at) => (at === kind - 1 ? spent(slot, by) : slot)) };
}

export const changeUsed =
  (kind: SlotKind, by: 1 | -1) =>
  (sheet: CharacterSheet): CharacterSheet => ({
    ...sheet,
    spellcasting: withUsed(sheet.spellcasting, kind, by),
  });

/** The lowest that will do. Those of a pact are the last to go, whatever their level. */
function slotFor({ slots, pact }: SheetSpellcasting, level: number): SlotKind | null {
  const place = slots.findIndex((slot, at) => at + 1 >= level && isFree(slot));
  if (place >= 0) return place + 1;
  return pact && pact.level >= level && isFree(pact) ? "pact" : null;
}

function wordsFor(kind: SlotKind, level: number): string {
  if (kind === "pact") return " (pact slot)";
  return kind > level ? ` (level ${kind} slot)` : "";
}

export interface Cast {
  /** What is left of the caster. */
  sheet: CharacterSheet;
  /** Of the slot, when it is another than the spell's own. They follow its name. */
  words: string;
}

/** Null when no slot is left for it. */
export function castFrom(sheet: CharacterSheet, spell: SheetSpell): Cast | null {
  const { name, level } = spell;
  const focused = spell.concentration ? { ...sheet, concentration: name } : sheet;
  if (level === 0) return { sheet: focused, words: "" };
  const kind = slotFor(sheet.spellcasting, level);
  if (kind === null) return null;
  return { sheet: changeUsed(kind, 1)(focused), words: wordsFor(kind, level) };
}
