// Who somebody can be before they have a class.
import type {
  Described,
  SrdBackground,
  SrdFeat,
  SrdSpecies,
} from "../../../../../pages/tabletop/rules/reference";
import type { RulesSet } from "../../../../../pages/tabletop/rules/rulesSets";
import { SKILL_IDS } from "../../../../../pages/tabletop/rules/vocabulary";

/**
 * Holds the species, feats and backgrounds that a character can be made from, as plain tables in
 * memory. SPECIES and FEATS are exported whole, while BACKGROUNDS is read through backgroundsFor,
 * which cuts each entry to the chosen rules. The tables meet at one point: a background names its
 * feat by id, and backgroundsFor looks that id up in FEATS. The tables are built once, when the
 * module loads, so a caller that changes an entry of SPECIES or FEATS changes it for everybody.
 */
const trait = (name: string, text: string): Described => ({ name, text });

/**
 * A species holds what its subs share, and a sub states only what it adds or changes: the wood elf
 * has speed 35 beside the elf's 30, while the high elf states none. No subs is an empty list and
 * no darkvision is 0, so neither key is missing here. The mothfolk's free choice leaves out cha,
 * which already has its fixed 2.
 */
export const SPECIES: SrdSpecies[] = [
  {
    id: "dwarf",
    name: "Dwarf",
    size: "medium",
    speed: 25,
    darkvision: 60,
    traits: [
      trait("Dwarven Resilience", "Poison asks twice before it goes in."),
      trait("Stonecunning", "You know who laid this wall, and what he was paid."),
    ],
    bonuses: { con: 2 },
    resist: ["poison"],
    subs: [
      {
        id: "hill-dwarf",
        name: "Dwarf: Hill",
        traits: [trait("Dwarven Toughness", "One more hit point for each of your levels.")],
        bonuses: { wis: 1 },
      },
      {
        id: "mountain-dwarf",
        name: "Dwarf: Mountain",
        traits: [trait("Born in Mail", "You sleep in armor, and well.")],
        bonuses: { str: 2 },
      },
    ],
  },
  {
    id: "elf",
    name: "Elf",
    size: "medium",
    speed: 30,
    darkvision: 60,
    traits: [
      trait("Keen Senses", "You heard that."),
      trait("Fey Ancestry", "Nobody charms you who hasn't tried for a century."),
      trait("Trance", "Four hours, eyes open. It unsettles the others."),
    ],
    bonuses: { dex: 2 },
    skills: ["perception"],
    subs: [
      {
        id: "high-elf",
        name: "Elf: High",
        traits: [trait("Cantrip", "One trick, learned out of boredom.")],
        bonuses: { int: 1 },
      },
      {
        id: "wood-elf",
        name: "Elf: Wood",
        speed: 35,
        traits: [trait("Mask of the Wild", "A little rain is enough to hide in.")],
        bonuses: { wis: 1 },
      },
    ],
  },
  {
    id: "human",
    name: "Human",
    size: "medium",
    speed: 30,
    darkvision: 0,
    traits: [trait("Short of Time", "You learn quickly. You have to.")],
    bonuses: { str: 1, dex: 1, con: 1, int: 1, wis: 1, cha: 1 },
    skillChoice: { from: [...SKILL_IDS] },
    subs: [],
  },
  {
    id: "mothfolk",
    name: "Mothfolk",
    size: "small",
    speed: 30,
    darkvision: 120,
    traits: [
      trait("Flutter", "You fall as slowly as you like."),
      trait("Drawn to the Light", "You find the nearest lamp with your eyes shut."),
    ],
    bonuses: { cha: 2 },
    bonusChoice: { count: 2, except: ["cha"] },
    subs: [],
  },
];

/**
 * Rows are written by place: id, name, type, text and, for some, a prerequisite. To the compiler
 * they are all plain strings, so it won't notice two that are swapped. Spreading a missing
 * prerequisite adds nothing: grappler gets the key, and alert doesn't have it at all.
 */
export const FEATS: SrdFeat[] = [
  ["alert", "Alert", "origin", "Nobody surprises you before breakfast, or after."],
  ["lucky", "Lucky", "origin", "Three times a day you roll again, and look innocent."],
  ["sturdy", "Sturdy", "origin", "Two more hit points for each of your levels."],
  ["ability-score-improvement", "Ability Score Improvement", "general", "Better numbers."],
  ["grappler", "Grappler", "general", "Who you hold stays held.", "Strength 13"],
  ["keen-mind", "Keen Mind", "general", "You know which way is north, and who said what."],
  ["mobile", "Mobile", "general", "Ten feet more, and no goodbyes."],
  ["sentinel", "Sentinel", "general", "Who walks past you stops walking."],
  [
    "war-caster",
    "War Caster",
    "general",
    "You keep your thoughts together when hit.",
    "Casts spells",
  ],
  ["chef", "Chef", "general", "A short rest with you gives back 1d8 more."],
  ["archery", "Archery", "fighting-style", "Two more to hit, from over there."],
  ["boon-of-the-last-lamp", "Boon of the Last Lamp", "epic-boon", "It never gets dark for you."],
].map(([id = "", name = "", type = "", text = "", prerequisite]) => ({
  id,
  name,
  type,
  text,
  ...(prerequisite && { prerequisite }),
}));

/**
 * Carries the parts for both kinds of rules at once, which is why abilities can't be left out
 * here.
 */
type Written = Pick<SrdBackground, "id" | "name" | "skills" | "tools" | "gold"> & {
  abilities: NonNullable<SrdBackground["abilities"]>;
  feature: Described;
  /**
   * Has to be the id of a row in FEATS, though the compiler takes any string.
   */
  featId: string;
};

const BACKGROUNDS: Written[] = [
  {
    id: "night-baker",
    name: "Night Baker",
    skills: ["athletics", "survival"],
    tools: "Cook's utensils",
    gold: 10,
    abilities: ["str", "con", "wis"],
    feature: trait("Still Warm", "Any town lets you in before dawn, by the back door."),
    featId: "sturdy",
  },
  {
    id: "lamp-watcher",
    name: "Lamp Watcher",
    skills: ["insight", "perception"],
    tools: "Tinker's tools",
    gold: 15,
    abilities: ["dex", "wis", "cha"],
    feature: trait("Known by the Light", "Those who are up at night nod to you."),
    featId: "alert",
  },
  {
    id: "librarian",
    name: "Librarian, Dismissed",
    skills: ["history", "investigation"],
    tools: "Calligrapher's supplies",
    gold: 12,
    abilities: ["dex", "int", "cha"],
    feature: trait("Out of the Catalogue", "You know where it should be, if not where it is."),
    featId: "lucky",
  },
  {
    id: "toll-keeper",
    name: "Toll Keeper",
    skills: ["deception", "intimidation"],
    tools: "One set of dice",
    gold: 25,
    abilities: ["str", "int", "cha"],
    feature: trait("Exact Change", "Nobody has ever cheated you by less than a silver piece."),
    featId: "alert",
  },
];

/** The older ones bring a feature, the newer ones a feat and better scores. */
export const backgroundsFor = (rules: RulesSet): SrdBackground[] =>
  BACKGROUNDS.map(({ abilities, feature, featId, ...background }) => {
    // An id that isn't in FEATS gives undefined, and the background then goes out without a feat
    // instead of failing.
    const feat = FEATS.find(({ id }) => id === featId);
    // Any rules but 2014 take the second branch. The night baker gets Still Warm under 2014, and
    // otherwise str, con and wis with the name and text of Sturdy. The feat's id and type stay
    // behind.
    return rules === "2014"
      ? { ...background, feature }
      : { ...background, abilities, ...(feat && { feat: trait(feat.name, feat.text) }) };
  });
