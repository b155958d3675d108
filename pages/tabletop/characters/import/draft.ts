import type { CharacterSheet, SheetClass } from "../../rules/sheet";

/** A character as it was brought along, before its player has looked it over. */
export interface Draft {
  name: string;
  sheet: CharacterSheet;
  found: string[];
  missing: string[];
  /** Where it comes from, such as the name of a file. */
  source: string;
}

/** "Fighter 3 / Wizard 2". */
export const levelsLine = (classes: readonly SheetClass[]): string =>
  classes.map(({ name, level }) => `${name} ${level}`).join(" / ");

export const notInRules = (names: readonly string[]): string[] =>
  names.length > 0 ? [`Spells not in the rules: ${names.join(", ")}`] : [];
