// How many spells a class knows, and how those of the reference come onto a sheet.
import { mod, totalLevel } from "./numbers";
import type { SrdClass, SrdClassLevel, SrdSpell } from "./reference";
import { withBonus } from "./rollTexts";
import type { CharacterSheet, SheetSpell } from "./sheet";

const WORDS_MAX = 60;
const NOTE_MAX = 120;
const SHORT_NOTE_MAX = 80;
const PLAIN_DICE = /^\d+d\d+(?:[+-]\d+)?$/;
const HEALING = /hit points equal to (\d+d\d+) \+ your spellcasting ability modifier/i;

export const levelRow = (
  { levels }: Pick<SrdClass, "levels">,
  level: number,
): SrdClassLevel | undefined => levels.find((row) => row.level === level);

export const spellLevelName = (level: number): string =>
  level === 0 ? "Cantrip" : `Level ${level}`;

/** The highest level of a spell that a row has a slot for; 0 when cantrips are all there is. */
export function topSpellLevel(row: SrdClassLevel | undefined): number {
  return row?.pact?.level ?? (row?.slots.findLastIndex((count) => count > 0) ?? -1) + 1;
}

export function spellCounts(
  cls: SrdClass,
  level: number,
  abilityMod: number,
): { cantrips: number; spells: number } {
  const row = levelRow(cls, level);
  if (!row) return { cantrips: 0, spells: 0 };
  const { cantrips = 0, spells } = row;
  if (spells !== undefined || !cls.prepared) return { cantrips, spells: spells ?? 0 };
  const byLevel = cls.prepared === "half" ? Math.floor(level / 2) : level;
  return { cantrips, spells: Math.max(1, byLevel + abilityMod) };
}

function basicsOf({ slug, name, level, castingTime, range, duration, concentration }: SrdSpell) {
  return {
    slug,
    name,
    level,
    castingTime: castingTime.slice(0, WORDS_MAX),
    range: range.slice(0, WORDS_MAX),
    duration: duration.slice(0, WORDS_MAX),
    ...(concentration && { concentration }),
  };
}

const firstSentence = (text: string): string => /^.*?\.(?=\s)/s.exec(text)?.[0] ?? text;

/** For a character that is being made, or has just reached a level. */
export function sheetSpellFrom(spell: SrdSpell, prepared = true): SheetSpell {
  const { damage, level, desc } = spell;
  const roll = damage?.bySlot?.[level] ?? damage?.byCharacterLevel?.["1"];
  return {
    ...basicsOf(spell),
    prepared,
    ...(roll && PLAIN_DICE.test(roll) && { roll }),
    notes: firstSentence(desc).slice(0, NOTE_MAX),
  };
}

/** Of the highest level that somebody of this one has reached. */
function diceAt(byLevel: Readonly<Record<string, string>>, level: number): string | undefined {
  const reached = Object.keys(byLevel)
    .map(Number)
    .filter((from) => from <= level);
  return byLevel[Math.max(...reached)];
}

function rollFor({ damage, level, desc }: SrdSpell, sheet: CharacterSheet): string | undefined {
  const { bySlot, byCharacterLevel } = damage ?? {};
  const ofSlot = bySlot?.[level];
  if (ofSlot) return ofSlot.replace(/\s/g, "");
  if (byCharacterLevel)
    return diceAt(byCharacterLevel, Math.max(1, totalLevel(sheet)))?.replace(/\s/g, "");
  const healed = HEALING.exec(desc)?.[1];
  const { ability } = sheet.spellcasting;
  return healed && withBonus(healed, ability ? mod(sheet, ability) : 0);
}

function shortNote(desc: string): string {
  const sentence = firstSentence(desc);
  if (sentence.length <= SHORT_NOTE_MAX) return sentence;
  return `${sentence.slice(0, SHORT_NOTE_MAX - 2).replace(/\s\S*$/, "")}…`;
}

/** For somebody who casts already: with the dice that they would roll. */
export function spellFromSrd(spell: SrdSpell, sheet: CharacterSheet): SheetSpell {
  const roll = rollFor(spell, sheet);
  const notes = shortNote(spell.desc);
  return { ...basicsOf(spell), prepared: true, ...(roll && { roll }), ...(notes && { notes }) };
}
