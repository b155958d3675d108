// The words of 5e that sheets and table share, with the names under which they show.

export const ABILITIES = ["str", "dex", "con", "int", "wis", "cha"] as const;
/**
 * Taken from the list, so a new word there widens the type, and records keyed by it don't compile
 * until they have the word too.
 */
export type Ability = (typeof ABILITIES)[number];

/**
 * All six have to be there, while bonuses may lack some.
 */
export type AbilityScores = Record<Ability, number>;
/** Those that change anything. */
export type AbilityBonuses = { [Name in Ability]?: number };

/**
 * Calls the function once for each ability. Written out in full, it lets the compiler see that
 * none is missing, which a record built from a list of entries would need a cast for.
 */
export const scoresBy = (scoreOf: (ability: Ability) => number): AbilityScores => ({
  str: scoreOf("str"),
  dex: scoreOf("dex"),
  con: scoreOf("con"),
  int: scoreOf("int"),
  wis: scoreOf("wis"),
  cha: scoreOf("cha"),
});

export const ABILITY_NAMES: Record<Ability, string> = {
  str: "Strength",
  dex: "Dexterity",
  con: "Constitution",
  int: "Intelligence",
  wis: "Wisdom",
  cha: "Charisma",
};

/**
 * Sheets keep their skills and overrides under these ids, so a renamed id no longer matches what
 * was stored under the old one. The constant assertion keeps each id a literal; without it the
 * type Skill would be any string.
 */
export const SKILLS = [
  { id: "acrobatics", name: "Acrobatics", ability: "dex" },
  { id: "animalHandling", name: "Animal Handling", ability: "wis" },
  { id: "arcana", name: "Arcana", ability: "int" },
  { id: "athletics", name: "Athletics", ability: "str" },
  { id: "deception", name: "Deception", ability: "cha" },
  { id: "history", name: "History", ability: "int" },
  { id: "insight", name: "Insight", ability: "wis" },
  { id: "intimidation", name: "Intimidation", ability: "cha" },
  { id: "investigation", name: "Investigation", ability: "int" },
  { id: "medicine", name: "Medicine", ability: "wis" },
  { id: "nature", name: "Nature", ability: "int" },
  { id: "perception", name: "Perception", ability: "wis" },
  { id: "performance", name: "Performance", ability: "cha" },
  { id: "persuasion", name: "Persuasion", ability: "cha" },
  { id: "religion", name: "Religion", ability: "int" },
  { id: "sleightOfHand", name: "Sleight of Hand", ability: "dex" },
  { id: "stealth", name: "Stealth", ability: "dex" },
  { id: "survival", name: "Survival", ability: "wis" },
] as const;
export type Skill = (typeof SKILLS)[number]["id"];
/**
 * Bare ids in the order of the list above, typed so that the guard made from them narrows to
 * Skill.
 */
export const SKILL_IDS: readonly Skill[] = SKILLS.map(({ id }) => id);

export const DAMAGE_TYPES = [
  "acid",
  "bludgeoning",
  "cold",
  "fire",
  "force",
  "lightning",
  "necrotic",
  "piercing",
  "poison",
  "psychic",
  "radiant",
  "slashing",
  "thunder",
] as const;
export type DamageType = (typeof DAMAGE_TYPES)[number];

/**
 * Exhaustion stands here as a condition, though a sheet also has a number for it in a field of its
 * own.
 */
export const CONDITIONS = [
  { id: "blinded", name: "Blinded" },
  { id: "charmed", name: "Charmed" },
  { id: "deafened", name: "Deafened" },
  { id: "frightened", name: "Frightened" },
  { id: "grappled", name: "Grappled" },
  { id: "incapacitated", name: "Incapacitated" },
  { id: "invisible", name: "Invisible" },
  { id: "paralyzed", name: "Paralyzed" },
  { id: "petrified", name: "Petrified" },
  { id: "poisoned", name: "Poisoned" },
  { id: "prone", name: "Prone" },
  { id: "restrained", name: "Restrained" },
  { id: "stunned", name: "Stunned" },
  { id: "unconscious", name: "Unconscious" },
  { id: "exhaustion", name: "Exhaustion" },
] as const;
export type Condition = (typeof CONDITIONS)[number]["id"];
/**
 * The guard compares whole entries, so it needs the ids alone and not the objects that hold them.
 */
const CONDITION_IDS: readonly Condition[] = CONDITIONS.map(({ id }) => id);

/** What each level of exhaustion does, the first level first. */
export const EXHAUSTION_LEVELS = [
  "Disadvantage on ability checks",
  "Speed halved",
  "Disadvantage on attack rolls and saving throws",
  "Hit point maximum halved",
  "Speed reduced to 0",
  "Death",
] as const;

/** What a token can carry beside conditions. */
export const TOKEN_MARKERS = [
  "concentrating",
  "dead",
  "defeated",
  "hidden",
  "blessed",
  "hexed",
  "marked",
] as const;

/**
 * From the smallest to the largest.
 */
export const CREATURE_SIZES = ["tiny", "small", "medium", "large", "huge", "gargantuan"] as const;
export type CreatureSize = (typeof CREATURE_SIZES)[number];

/** How a class casts spells. */
export const CASTERS = ["none", "full", "half", "third", "pact"] as const;
/**
 * A word added to the list needs a share in LEVELS_FOR_ONE of the spell slots, or slotsForClasses
 * has to leave it out as it does "none" and "pact".
 */
export type Caster = (typeof CASTERS)[number];

export const ITEM_KINDS = ["armor", "shield", "weapon", "gear", "magic", "ammo"] as const;
export type ItemKind = (typeof ITEM_KINDS)[number];

/**
 * Makes a type guard out of a list: the first call fixes the words, the second tests a value.
 * Nothing is converted, so "STR", a number or null gives false and no error. The cast is there
 * because includes accepts just the list's own type; it has no effect when the code runs.
 */
const oneOf =
  <Word extends string>(words: readonly Word[]) =>
  (value: unknown): value is Word =>
    words.includes(value as Word);

export const isAbility = oneOf(ABILITIES);
export const isDamageType = oneOf(DAMAGE_TYPES);
export const isCondition = oneOf(CONDITION_IDS);
/**
 * Takes ids and not names: "sleightOfHand" passes, "Sleight of Hand" doesn't.
 */
export const isSkill = oneOf(SKILL_IDS);
