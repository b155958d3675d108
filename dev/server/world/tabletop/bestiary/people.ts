// Whom one meets in a tavern, and whom one would rather not.
import { creature, type Entry, type StatBlock, shot, spell, strike } from "./statBlock";

const PERSON: ["medium", string] = ["medium", "humanoid"];

const PARRY: Entry = [
  "Parry",
  "Adds 2 to their armor class against one blow that they see coming.",
];

export const PEOPLE: StatBlock[] = [
  creature("commoner", "Commoner", 0, PERSON, {
    ac: 10,
    hp: 4,
    abilities: [10, 10, 10, 10, 10, 10],
    languages: "Common",
    traits: [["Knows a shortcut", "It is longer, and goes past their cousin's shop."]],
    attacks: [strike("Rolling pin", "str", "1d4", "bludgeoning")],
  }),
  creature("guard", "Guard", 0.125, PERSON, {
    ac: 16,
    hp: 11,
    abilities: [13, 12, 12, 10, 11, 10],
    skills: { perception: 1 },
    languages: "Common",
    traits: [["Heard something", "Was probably the wind. It is never the wind."]],
    attacks: [strike("Spear", "str", "1d6", "piercing", { range: "reach 5 ft, 20/60 ft" })],
  }),
  creature("bandit", "Bandit", 0.125, PERSON, {
    ac: 12,
    hp: 11,
    abilities: [11, 12, 12, 10, 10, 10],
    languages: "Common, and the rude parts of three others",
    attacks: [
      strike("Scimitar", "dex", "1d6", "slashing"),
      shot("Light crossbow", "dex", "1d8", "piercing", "80/320 ft"),
    ],
  }),
  creature("bandit-captain", "Bandit Captain", 2, PERSON, {
    ac: 15,
    hp: 65,
    abilities: [15, 16, 14, 14, 11, 14],
    saves: { str: true, dex: true, wis: true },
    skills: { athletics: 1, deception: 1 },
    languages: "Common, Thieves' Cant",
    actions: [["Three blows", "Strikes twice with the scimitar and once with the dagger."]],
    reactions: [PARRY],
    attacks: [
      strike("Scimitar", "dex", "1d6", "slashing"),
      strike("Dagger", "dex", "1d4", "piercing", { range: "reach 5 ft, 20/60 ft" }),
    ],
  }),
  creature("noble", "Noble", 0.125, PERSON, {
    ac: 15,
    hp: 9,
    abilities: [11, 12, 11, 12, 14, 16],
    skills: { deception: 1, insight: 1, persuasion: 1 },
    languages: "Common, Elvish with an accent",
    reactions: [PARRY],
    attacks: [strike("Rapier", "dex", "1d8", "piercing", { notes: "An heirloom. Do not chip it" })],
  }),
  creature("scout", "Scout", 0.5, PERSON, {
    ac: 13,
    hp: 16,
    abilities: [11, 14, 12, 11, 13, 11],
    skills: { nature: 2, perception: 2, stealth: 2, survival: 2 },
    languages: "Common, Owl",
    actions: [["Two shots", "Strikes or shoots twice."]],
    attacks: [
      strike("Shortsword", "dex", "1d6", "piercing"),
      shot("Longbow", "dex", "1d8", "piercing", "150/600 ft"),
    ],
  }),
  creature("spy", "Spy", 1, PERSON, {
    ac: 12,
    hp: 27,
    abilities: [10, 15, 10, 12, 14, 16],
    skills: { deception: 2, insight: 1, investigation: 2, sleightOfHand: 1, stealth: 1 },
    languages: "Any two, and understands the third",
    traits: [
      ["Gone again", "Dashes, slips away or hides as a bonus action."],
      ["From behind", "Once a turn, 2d6 more against whoever did not see it coming."],
    ],
    attacks: [
      strike("Shortsword", "dex", "1d6", "piercing"),
      shot("Hand crossbow", "dex", "1d6", "piercing", "30/120 ft", "Was a loaf of bread just now"),
    ],
  }),
  creature("knight", "Knight", 3, PERSON, {
    ac: 18,
    hp: 52,
    abilities: [16, 11, 14, 11, 11, 15],
    saves: { con: true, wis: true },
    languages: "Common, Heraldry",
    traits: [["Brave", "Has advantage on saves against fear. Geese do not count."]],
    actions: [["Two blows", "Strikes twice."]],
    reactions: [PARRY],
    attacks: [
      strike("Greatsword", "str", "2d6", "slashing"),
      shot("Heavy crossbow", "dex", "1d10", "piercing", "100/400 ft"),
    ],
  }),
  creature("cultist", "Cultist", 0.125, PERSON, {
    ac: 12,
    hp: 9,
    abilities: [11, 12, 10, 10, 11, 10],
    skills: { deception: 1, religion: 1 },
    languages: "Common, chanting",
    traits: [["Devoted", "Has advantage on saves against charm and fear. There is a newsletter."]],
    attacks: [strike("Curved knife", "dex", "1d6", "slashing")],
  }),
  creature("priest", "Priest", 2, PERSON, {
    ac: 13,
    hp: 27,
    abilities: [10, 10, 12, 13, 16, 13],
    skills: { medicine: 2, persuasion: 1, religion: 2 },
    castsBy: "wis",
    languages: "Common, Celestial",
    actions: [["Mend", "Gives back 2d8 + 3 hit points by touch, three times a day."]],
    attacks: [
      strike("Mace", "str", "1d6", "bludgeoning"),
      spell("Stern light", "2d8", "radiant", "60 ft", "It is not angry, only disappointed"),
    ],
  }),
  creature("mage", "Mage", 6, PERSON, {
    ac: 12,
    hp: 40,
    abilities: [9, 14, 11, 17, 12, 11],
    saves: { int: true, wis: true },
    skills: { arcana: 1, history: 1 },
    castsBy: "int",
    languages: "Common, Draconic, footnotes",
    actions: [
      ["Ball of fire", "8d6 fire to all within 20 ft of a point. A Dexterity save halves it."],
      ["Misty step", "Is suddenly 30 ft away, and always was."],
    ],
    reactions: [["Shield", "Adds 5 to their armor class until their next turn."]],
    attacks: [
      strike("Dagger", "dex", "1d4", "piercing", { range: "reach 5 ft, 20/60 ft" }),
      spell("Bolt of fire", "3d10", "fire", "120 ft"),
    ],
  }),
];
