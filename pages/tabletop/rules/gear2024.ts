import { type ClassGear, type GearOption, option } from "./gearTable";

/** One line: a package with a little gold, or gold alone. */
const gear = (shop: number, ...packages: GearOption[]): ClassGear => ({
  choices: [
    {
      options: [
        ...packages,
        { label: `${shop} GP to buy your own gear`, items: [], gold: shop, shop: true },
      ],
    },
  ],
  always: [],
});

/** By the rules of 2024. */
export const GEAR_2024 = new Map<string, ClassGear>([
  [
    "barbarian",
    gear(
      75,
      option(
        "Greataxe, 4 handaxes, explorer’s pack and 15 GP",
        "greataxe handaxe×4 explorers-pack",
        { gold: 15 },
      ),
    ),
  ],
  [
    "bard",
    gear(
      90,
      option(
        "Leather armor, 2 daggers, a lute, entertainer’s pack and 19 GP",
        "leather-armor dagger×2 lute entertainers-pack",
        { gold: 19 },
      ),
    ),
  ],
  [
    "cleric",
    gear(
      110,
      option(
        "Chain shirt, shield, mace, holy symbol, priest’s pack and 7 GP",
        "chain-shirt shield mace priests-pack",
        { gold: 7, picks: [{ from: "holy-symbol" }] },
      ),
    ),
  ],
  [
    "druid",
    gear(
      50,
      option(
        "Leather armor, shield, sickle, quarterstaff (druidic focus), explorer’s pack, herbalism kit and 9 GP",
        "leather-armor shield sickle quarterstaff explorers-pack herbalism-kit",
        { gold: 9 },
      ),
    ),
  ],
  [
    "fighter",
    gear(
      155,
      option(
        "Chain mail, greatsword, flail, 8 javelins, dungeoneer’s pack and 4 GP",
        "chain-mail greatsword flail javelin×8 dungeoneer-pack",
        { gold: 4 },
      ),
      option(
        "Studded leather, scimitar, shortsword, longbow, 20 arrows, quiver, dungeoneer’s pack and 11 GP",
        "studded-leather-armor scimitar shortsword longbow arrows×20 quiver dungeoneer-pack",
        { gold: 11 },
      ),
    ),
  ],
  [
    "monk",
    gear(
      50,
      option(
        "Spear, 5 daggers, a lute, explorer’s pack and 11 GP",
        "spear dagger×5 lute explorers-pack",
        { gold: 11 },
      ),
    ),
  ],
  [
    "paladin",
    gear(
      150,
      option(
        "Chain mail, shield, longsword, 6 javelins, holy symbol, priest’s pack and 9 GP",
        "chain-mail shield longsword javelin×6 priests-pack",
        { gold: 9, picks: [{ from: "holy-symbol" }] },
      ),
    ),
  ],
  [
    "ranger",
    gear(
      150,
      option(
        "Studded leather, scimitar, shortsword, longbow, 20 arrows, quiver, sprig of mistletoe, explorer’s pack and 7 GP",
        "studded-leather-armor scimitar shortsword longbow arrows×20 quiver sprig-of-mistletoe explorers-pack",
        { gold: 7 },
      ),
    ),
  ],
  [
    "rogue",
    gear(
      100,
      option(
        "Leather armor, 2 daggers, shortsword, shortbow, 20 arrows, quiver, thieves’ tools, burglar’s pack and 8 GP",
        "leather-armor dagger×2 shortsword shortbow arrows×20 quiver thieves-tools burglars-pack",
        { gold: 8 },
      ),
    ),
  ],
  [
    "sorcerer",
    gear(
      50,
      option(
        "Spear, 2 daggers, crystal (arcane focus), dungeoneer’s pack and 28 GP",
        "spear dagger×2 crystal dungeoneer-pack",
        { gold: 28 },
      ),
    ),
  ],
  [
    "warlock",
    gear(
      100,
      option(
        "Leather armor, sickle, 2 daggers, orb (arcane focus), book, scholar’s pack and 15 GP",
        "leather-armor sickle dagger×2 orb book scholars-pack",
        { gold: 15 },
      ),
    ),
  ],
  [
    "wizard",
    gear(
      55,
      option(
        "2 daggers, quarterstaff (arcane focus), robe, spellbook, scholar’s pack and 5 GP",
        "dagger×2 quarterstaff robe spellbook scholars-pack",
        { gold: 5 },
      ),
    ),
  ],
]);
