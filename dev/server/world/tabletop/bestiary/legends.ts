// Those about whom there are songs. Some of them act between the turns of others.
import { creature, type Entry, type StatBlock, strike } from "./statBlock";

const onceMore = (name: string): Entry => [
  "Legendary Actions",
  `${name} can take 3 legendary actions a round, one at a time, when somebody else's turn has ended.`,
];

export const LEGENDS: StatBlock[] = [
  creature("unicorn", "Unicorn", 5, ["large", "celestial"], {
    ac: 12,
    hp: 67,
    abilities: [18, 14, 15, 11, 17, 16],
    speed: 50,
    immune: ["poison"],
    senses: "darkvision 60 ft",
    languages: "Celestial, Elvish, and all that horses say",
    traits: [["Charge", "After 20 ft straight ahead, the horn does 2d8 more."]],
    actions: [["Two blows", "Strikes once with the hooves and once with the horn."]],
    legendary: [
      onceMore("The unicorn"),
      ["Hooves", "Strikes once with the hooves."],
      ["Shimmer (Costs 2 Actions)", "Adds 2 to the armor class of a friend within 60 ft."],
      ["Shake it off (Costs 3 Actions)", "Has 2d8 + 2 hit points back, and perfect hair."],
    ],
    attacks: [
      strike("Hooves", "str", "2d6", "bludgeoning"),
      strike("Horn", "str", "1d8", "piercing", { notes: "Do not ask to touch it" }),
    ],
  }),
  creature("young-red-dragon", "Young Red Dragon", 10, ["large", "dragon"], {
    ac: 18,
    hp: 178,
    abilities: [23, 10, 21, 14, 11, 19],
    speed: 40,
    otherSpeeds: "climb 40 ft, fly 80 ft",
    saves: { dex: true, con: true, wis: true, cha: true },
    skills: { perception: 2, stealth: 1 },
    immune: ["fire"],
    senses: "blindsight 30 ft, darkvision 120 ft",
    languages: "Common, Draconic",
    actions: [
      ["Three blows", "Bites once and claws twice."],
      ["Breath of fire", "16d6 fire in a cone of 30 ft. A Dexterity save halves it."],
    ],
    attacks: [
      strike("Bite", "str", "2d10", "piercing", { range: "reach 10 ft", notes: "And 1d6 fire" }),
      strike("Claw", "str", "2d6", "slashing"),
    ],
  }),
  creature("ancient-red-dragon", "Ancient Red Dragon", 24, ["gargantuan", "dragon"], {
    ac: 22,
    hp: 546,
    abilities: [30, 10, 29, 18, 15, 23],
    speed: 40,
    otherSpeeds: "climb 40 ft, fly 80 ft",
    saves: { dex: true, con: true, wis: true, cha: true },
    skills: { perception: 2, stealth: 1 },
    immune: ["fire"],
    senses: "blindsight 60 ft, darkvision 120 ft",
    languages: "Common, Draconic, silence",
    traits: [
      ["No", "Three times a day, a save that it has failed is a success after all."],
      ["Knows every coin", "By name. One is missing."],
    ],
    actions: [
      ["Three blows", "Bites once and claws twice."],
      ["Breath of fire", "26d6 fire in a cone of 90 ft. A Dexterity save halves it."],
    ],
    legendary: [
      onceMore("The dragon"),
      ["Look round", "Makes a check of Perception. It has seen you."],
      ["Tail", "Strikes once with the tail."],
      [
        "Beat of the wings (Costs 2 Actions)",
        "2d6 + 10 to all within 15 ft, who fall unless a Dexterity save keeps them up.",
      ],
    ],
    attacks: [
      strike("Bite", "str", "2d10", "piercing", { range: "reach 15 ft", notes: "And 4d6 fire" }),
      strike("Claw", "str", "2d6", "slashing", { range: "reach 10 ft" }),
      strike("Tail", "str", "2d8", "bludgeoning", { range: "reach 20 ft" }),
    ],
  }),
];
