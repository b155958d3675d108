// The spells of a sheet. Others change the list too, so each is known by what it is and never by its place.
import type { CharacterSheet, SheetSpell } from "../../rules/sheet";

export interface ListedSpell {
  key: string;
  spell: SheetSpell;
}

/** The same spell may stand twice in a list: then both are numbered. */
export function withKeys(spells: readonly SheetSpell[]): ListedSpell[] {
  const counts = new Map<string, number>();
  return spells.map((spell) => {
    const what = `${spell.slug ?? ""} ${spell.name}`;
    const count = counts.get(what) ?? 0;
    counts.set(what, count + 1);
    return { key: `${what} ${count}`, spell };
  });
}

/** Cantrips first. Those of one level stay in the order of the sheet. */
export const byLevel = (spells: readonly SheetSpell[]): ListedSpell[] =>
  withKeys(spells).toSorted((one, other) => one.spell.level - other.spell.level);

export const spellIn = (
  { spellcasting }: Pick<CharacterSheet, "spellcasting">,
  key: string,
): SheetSpell | undefined => withKeys(spellcasting.spells).find((each) => each.key === key)?.spell;

const withSpells = (sheet: CharacterSheet, spells: SheetSpell[]): CharacterSheet => ({
  ...sheet,
  spellcasting: { ...sheet.spellcasting, spells },
});

export const changeSpell =
  (key: string, changes: Partial<SheetSpell>) =>
  (sheet: CharacterSheet): CharacterSheet =>
    withSpells(
      sheet,
      withKeys(sheet.spellcasting.spells).map((each) =>
        each.key === key ? { ...each.spell, ...changes } : each.spell,
      ),
    );

export const removeSpell =
  (key: string) =>
  (sheet: CharacterSheet): CharacterSheet =>
    withSpells(
      sheet,
      withKeys(sheet.spellcasting.spells).flatMap((each) => (each.key === key ? [] : each.spell)),
    );

export const hasSpell = ({ spellcasting }: CharacterSheet, slug: string | null): boolean =>
  slug !== null && spellcasting.spells.some((spell) => spell.slug === slug);

/** Nothing new when the sheet has one of the rules already. */
export const addSpell =
  (spell: SheetSpell) =>
  (sheet: CharacterSheet): CharacterSheet =>
    hasSpell(sheet, spell.slug) ? sheet : withSpells(sheet, [...sheet.spellcasting.spells, spell]);
