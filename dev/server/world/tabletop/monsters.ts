// The creatures of the rules reference, in words of our own.
import type { MonsterSummary } from "../../../../bridge/records/tabletop/Monster";
import { xpForCr } from "../../../../pages/tabletop/rules/numbers";
import { notFound } from "../refusal";

/**
 * Keeps a fixed table of creatures, to be searched by part of a name or fetched by slug.
 * findMonsters gives summaries, without the hp and ac that this type adds to them. monsterBy makes
 * a name and a sheet of one row, and has xpForCr work out the experience from its cr.
 */
interface Monster extends MonsterSummary {
  hp: number;
  ac: number;
}

const monster = (
  slug: string,
  name: string,
  cr: number,
  size: string,
  type: string,
  hp: number,
  ac: number,
): Monster => ({ slug, name, cr, size, type, hp, ac });

const MONSTERS: Monster[] = [
  monster("commoner", "Commoner", 0, "medium", "humanoid", 4, 10),
  monster("goblin", "Goblin", 0.25, "small", "humanoid", 7, 15),
  monster("giant-frog", "Giant Frog", 0.25, "medium", "beast", 18, 11),
  monster("skeleton", "Skeleton", 0.25, "medium", "undead", 13, 13),
  monster("wolf", "Wolf", 0.25, "medium", "beast", 11, 13),
  monster("giant-rat", "Giant Rat", 0.125, "small", "beast", 7, 12),
  monster("mimic", "Mimic", 2, "medium", "monstrosity", 58, 12),
  monster("will-o-wisp", "Will-o'-Wisp", 2, "tiny", "undead", 22, 19),
  monster("ogre", "Ogre", 2, "large", "giant", 59, 11),
  monster("owlbear", "Owlbear", 3, "large", "monstrosity", 59, 13),
  monster("stone-giant", "Stone Giant", 7, "huge", "giant", 126, 17),
  monster("young-red-dragon", "Young Red Dragon", 10, "large", "dragon", 178, 18),
  monster("ancient-red-dragon", "Ancient Red Dragon", 24, "gargantuan", "dragon", 546, 22),
];

/**
 * Case and outer spaces don't count, and empty words match the whole table. " GIANT " finds Giant
 * Frog, Giant Rat and Stone Giant, in the order of the table.
 */
export const findMonsters = (words: string): MonsterSummary[] =>
  MONSTERS.filter(({ name }) => name.toLowerCase().includes(words.trim().toLowerCase())).map(
    ({ hp: _hp, ac: _ac, ...summary }) => summary,
  );

/** As a character of the game master's. */
export function monsterBy(slug: string): { name: string; sheet: object } {
  // The slug has to match exactly, unlike the words of a search.
  const found = MONSTERS.find((each) => each.slug === slug);
  if (!found) throw notFound("There's no such monster.");
  const { name, cr, size, type, hp, ac } = found;
  // The sheet is new at each call, so two goblins don't share their hit points: both begin with 7
  // of 7.
  return {
    name,
    sheet: { size, ac, hp: { current: hp, max: hp }, monster: { cr, xp: xpForCr(cr), type } },
  };
}
