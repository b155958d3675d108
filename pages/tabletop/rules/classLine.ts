// Classes as a line, such as "Fighter 3 (Champion) / Wizard 2", and back.
import { levelWithin } from "./numbers";
import type { SrdBuilderData } from "./reference";
import { type HitDie, SHEET_LIMITS, type SheetClass } from "./sheet";
import type { Caster } from "./vocabulary";

/** Where the reference has not been loaded, or lacks a class. */
const CASTER = new Map<string, Caster>([
  ["bard", "full"],
  ["cleric", "full"],
  ["druid", "full"],
  ["sorcerer", "full"],
  ["wizard", "full"],
  ["paladin", "half"],
  ["ranger", "half"],
  ["artificer", "half"],
  ["warlock", "pact"],
]);
/**
 * A class that stands neither in the reference nor here gets 8.
 */
const HIT_DIE = new Map<string, HitDie>([
  ["barbarian", 12],
  ["fighter", 10],
  ["paladin", 10],
  ["ranger", 10],
  ["sorcerer", 6],
  ["wizard", 6],
]);

const SUBCLASS_MAX = 60;

/**
 * From "fighter level 3 (Champion)" come level 3 and subclass Champion; the name is what remains
 * once the brackets, the word level and the digits are gone. Null when nothing remains, as for
 * "3".
 */
function classOf(part: string, data: SrdBuilderData | null): SheetClass | null {
  // Without a number the level is 1.
  const level = Number(/\d+/.exec(part)?.[0] ?? 1);
  const subclass = /\(([^)]*)\)/.exec(part)?.[1]?.trim();
  const name = part
    .replace(/\([^)]*\)/g, "")
    .replace(/level/i, "")
    .replace(/\d/g, "")
    .trim();
  if (!name) return null;
  const [word = ""] = name.toLowerCase().split(/\s/);
  // Either the first word is an id or the whole name fits, however the text is capitalized.
  // Without a reference nothing is known, and the maps above decide.
  const known = data?.classes.find(
    (cls) => cls.id === word || cls.name.toLowerCase() === name.toLowerCase(),
  );
  return {
    name: known?.name ?? name.replace(/(?<!\S)\S/gu, (letter) => letter.toUpperCase()),
    level: levelWithin(level),
    hitDie: known?.hitDie ?? HIT_DIE.get(word) ?? 8,
    caster: known?.caster ?? CASTER.get(word) ?? "none",
    ...(subclass && { subclass: subclass.slice(0, SUBCLASS_MAX) }),
  };
}

/**
 * Empty parts, as after a trailing comma, vanish before the limit is applied, so they take no
 * place from a class.
 */
export const parseClassLevel = (text: string, data: SrdBuilderData | null): SheetClass[] =>
  text
    .split(/[/,;]/)
    .flatMap((part) => classOf(part.trim(), data) ?? [])
    .slice(0, SHEET_LIMITS.classes);

/**
 * Writes a form that parseClassLevel can read again: the subclass in brackets, a slash between
 * classes.
 */
export const classesLine = (classes: readonly SheetClass[]): string =>
  classes
    .map(({ name, level, subclass }) => `${name} ${level}${subclass ? ` (${subclass})` : ""}`)
    .join(" / ");
