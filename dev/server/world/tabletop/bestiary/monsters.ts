// The creatures of the rules reference, in words of our own.
import type { MonsterSummary } from "../../../../../bridge/records/tabletop/Monster";
import { normalizeSheet } from "../../../../../pages/tabletop/rules/normalizeSheet";
import { abilityMod, xpForCr } from "../../../../../pages/tabletop/rules/numbers";
import { ABILITIES } from "../../../../../pages/tabletop/rules/vocabulary";
import { notFound } from "../../refusal";
import { CREATURES } from "./creatures";
import { LEGENDS } from "./legends";
import { PEOPLE } from "./people";
import type { StatBlock } from "./statBlock";

const MONSTERS = [...PEOPLE, ...CREATURES, ...LEGENDS].sort((a, b) => a.cr - b.cr);

const summaryOf = ({ slug, name, cr, size, type }: StatBlock): MonsterSummary => ({
  slug,
  name,
  cr,
  size,
  type,
});

export function findMonsters(words: string): MonsterSummary[] {
  const part = words.trim().toLowerCase();
  return MONSTERS.filter(({ name }) => name.toLowerCase().includes(part)).map(summaryOf);
}

const written = (entries: [name: string, text: string][] = []) =>
  entries.map(([name, text]) => ({ name, text }));

const HIT_DICE = new Map<string, number>([
  ["tiny", 6],
  ["small", 6],
  ["medium", 8],
  ["large", 10],
]);

/** As many as come to the hit points that are written down, give or take a few. */
function hitDiceFor({ size, hp, abilities: [, , con] }: StatBlock) {
  const die = HIT_DICE.get(size) ?? 12;
  const each = Math.max(1, (die + 1) / 2 + abilityMod(con));
  return { die, max: Math.max(1, Math.round(hp / each)), used: 0 };
}

function sheetOf(block: StatBlock): object {
  const { abilities, hp, cr, castsBy, type, languages, size, ...sheet } = block;
  const { traits, actions, reactions, legendary, conditionImmunities } = block;
  const { alignment = type === "humanoid" ? "any alignment" : "unaligned" } = block;
  return {
    ...sheet,
    size,
    alignment,
    hitDice: [hitDiceFor(block)],
    abilities: Object.fromEntries(ABILITIES.map((ability, at) => [ability, abilities[at]])),
    hp: { current: hp, max: hp },
    profOverride: 2 + Math.floor((Math.max(1, cr) - 1) / 4),
    spellcasting: { ability: castsBy },
    monster: {
      cr,
      xp: xpForCr(cr),
      type,
      alignment,
      languages,
      conditionImmunities,
      senses: sheet.senses,
      traits: written(traits),
      actions: written(actions),
      reactions: written(reactions),
      legendary: written(legendary),
    },
  };
}

/** All of a creature's numbers. */
export function statBlockBy(slug: string) {
  const { name, sheet } = monsterBy(slug);
  return { slug, name, sheet: normalizeSheet(sheet) };
}

/** As a character of the game master's. */
export function monsterBy(slug: string): { name: string; sheet: object } {
  const block = MONSTERS.find((each) => each.slug === slug);
  if (!block) throw notFound("There's no such monster.");
  return { name: block.name, sheet: sheetOf(block) };
}
