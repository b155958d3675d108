import { any, type ClassGear, type GearOption, type GearPick, items, option } from "./gearTable";

const gear = (choices: GearOption[][], always?: string, alwaysPicks?: GearPick[]): ClassGear => ({
  choices: choices.map((options) => ({ options })),
  always: items(always),
  ...(alwaysPicks && { alwaysPicks }),
});

const BURGLAR = option("A burglar's pack", "burglars-pack");
const DUNGEONEER = option("A dungeoneer's pack", "dungeoneers-pack");
const EXPLORER = option("An explorer's pack", "explorers-pack");
const PRIEST = option("A priest's pack", "priests-pack");
const SCHOLAR = option("A scholar's pack", "scholars-pack");
const SIMPLE = any("Any simple weapon", "simple");
const SIMPLE_MELEE = any("Any simple melee weapon", "simple-melee");
const LIGHT_CROSSBOW = option("A light crossbow and 20 bolts", "crossbow-light crossbow-bolt×20");
const SHORTSWORD = option("A shortsword", "shortsword");
const LEATHER = option("Leather armor", "leather-armor");
const SCALE = option("Scale mail", "scale-mail");
const FOCUS = [
  option("A component pouch", "component-pouch"),
  any("An arcane focus", "arcane-focus"),
];
const MARTIAL = [
  option("A martial weapon and a shield", "shield", { picks: [{ from: "martial" }] }),
  any("Two martial weapons", "martial", 2),
];

/** By the rules of 2014: a line for each thing to choose. */
export const GEAR_2014 = new Map<string, ClassGear>([
  [
    "barbarian",
    gear(
      [
        [option("A greataxe", "greataxe"), any("Any martial melee weapon", "martial-melee")],
        [option("Two handaxes", "handaxe×2"), SIMPLE],
      ],
      "explorers-pack javelin×4",
    ),
  ],
  [
    "bard",
    gear(
      [
        [option("A rapier", "rapier"), option("A longsword", "longsword"), SIMPLE],
        [
          option("A diplomat's pack", "diplomats-pack"),
          option("An entertainer's pack", "entertainers-pack"),
        ],
      ],
      "lute leather-armor dagger",
    ),
  ],
  [
    "cleric",
    gear(
      [
        [option("A mace", "mace"), option("A warhammer (if proficient)", "warhammer")],
        [SCALE, LEATHER, option("Chain mail (if proficient)", "chain-mail")],
        [LIGHT_CROSSBOW, SIMPLE],
        [PRIEST, EXPLORER],
      ],
      "shield",
      [{ from: "holy-symbol" }],
    ),
  ],
  [
    "druid",
    gear(
      [
        [option("A wooden shield", "shield"), SIMPLE],
        [option("A scimitar", "scimitar"), SIMPLE_MELEE],
      ],
      "leather-armor explorers-pack",
      [{ from: "druidic-focus" }],
    ),
  ],
  [
    "fighter",
    gear([
      [
        option("Chain mail", "chain-mail"),
        option("Leather armor, a longbow and 20 arrows", "leather-armor longbow arrow×20"),
      ],
      MARTIAL,
      [LIGHT_CROSSBOW, option("Two handaxes", "handaxe×2")],
      [DUNGEONEER, EXPLORER],
    ]),
  ],
  [
    "monk",
    gear(
      [
        [SHORTSWORD, SIMPLE],
        [DUNGEONEER, EXPLORER],
      ],
      "dart×10",
    ),
  ],
  [
    "paladin",
    gear(
      [MARTIAL, [option("Five javelins", "javelin×5"), SIMPLE_MELEE], [PRIEST, EXPLORER]],
      "chain-mail",
      [{ from: "holy-symbol" }],
    ),
  ],
  [
    "ranger",
    gear(
      [
        [SCALE, LEATHER],
        [
          option("Two shortswords", "shortsword×2"),
          any("Two simple melee weapons", "simple-melee", 2),
        ],
        [DUNGEONEER, EXPLORER],
      ],
      "longbow quiver arrow×20",
    ),
  ],
  [
    "rogue",
    gear(
      [
        [option("A rapier", "rapier"), SHORTSWORD],
        [option("A shortbow and a quiver of 20 arrows", "shortbow quiver arrow×20"), SHORTSWORD],
        [BURGLAR, DUNGEONEER, EXPLORER],
      ],
      "leather-armor dagger×2 thieves-tools",
    ),
  ],
  ["sorcerer", gear([[LIGHT_CROSSBOW, SIMPLE], FOCUS, [DUNGEONEER, EXPLORER]], "dagger×2")],
  [
    "warlock",
    gear([[LIGHT_CROSSBOW, SIMPLE], FOCUS, [SCHOLAR, DUNGEONEER]], "leather-armor dagger×2", [
      { from: "simple" },
    ]),
  ],
  [
    "wizard",
    gear(
      [
        [option("A quarterstaff", "quarterstaff"), option("A dagger", "dagger")],
        FOCUS,
        [SCHOLAR, EXPLORER],
      ],
      "spellbook",
    ),
  ],
]);
