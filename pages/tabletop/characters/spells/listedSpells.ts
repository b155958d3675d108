// The spells of a sheet, in the order in which they are shown, and what is changed of them.
import { keyed } from "../../basics/sheets/entries";
import type { CharacterSheet, SheetSpell } from "../../rules/sheet";

const withKeys = (spells: readonly SheetSpell[]) =>
  keyed(spells, ({ slug, name }) => `${slug ?? ""} ${name}`);

/** Each with its key. Cantrips come first; those of one level stay in the order of the sheet. */
export const byLevel = (spells: readonly SheetSpell[]) =>
  withKeys(spells).toSorted(([, one], [, other]) => one.level - other.level);

export const spellIn = (
  { spellcasting }: Pick<CharacterSheet, "spellcasting">,
  key: string,
): SheetSpell | undefined => new Map(withKeys(spellcasting.spells)).get(key);

const withSpells = (sheet: CharacterSheet, spells: SheetSpell[]): CharacterSheet => ({
  ...sheet,
  spellcasting: { ...sheet.spellcasting, spells },
});

/** Null takes it out. */
export const changeSpell =
  (key: string, changes: Partial<SheetSpell> | null) =>
  (sheet: CharacterSheet): CharacterSheet =>
    withSpells(
      sheet,
      withKeys(sheet.spellcasting.spells).flatMap(([each, spell]) => {
        if (each !== key) return spell;
        return changes ? { ...spell, ...changes } : [];
      }),
    );

const hasSpell = ({ spellcasting }: CharacterSheet, slug: string | null): boolean =>
  slug !== null && spellcasting.spells.some((spell) => spell.slug === slug);

/** Nothing new when the sheet has one of the rules already. */
export const addSpell =
  (spell: SheetSpell) =>
  (sheet: CharacterSheet): CharacterSheet =>
    hasSpell(sheet, spell.slug) ? sheet : withSpells(sheet, [...sheet.spellcasting.spells, spell]);
