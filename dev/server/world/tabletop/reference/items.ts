// What shops sell, and what nobody sells.
import type { SrdItem, SrdWeapon } from "../../../../../pages/tabletop/rules/reference";
import type { RulesSet } from "../../../../../pages/tabletop/rules/rulesSets";

/**
 * Holds the tables of gear, armor, weapons, ammunition and magic items, and searches them. Small
 * builders make an item of each short row, and all of them start from gear, so id, name, cost and
 * weight are filled in at one place. mundaneItems joins the tables for one set of rules and sorts
 * them; itemsFor adds the magic items and filters by name and kind. The tables are built once and
 * shared by all calls, so whoever needs an item to differ makes a copy.
 */
type Row = [id: string, name: string, cost: number, weight: number];

/**
 * The other builders spread this and then set a kind of their own, so the order of the two matters
 * there.
 */
const gear = ([id, name, cost, weight]: Row): SrdItem => ({ id, name, kind: "gear", cost, weight });

/**
 * The check against Row makes the compiler read each entry as a row of four parts; as plain arrays
 * of strings and numbers they would not fit gear.
 */
const GEAR: SrdItem[] = (
  [
    ["amulet", "Amulet", 5, 1],
    ["emblem", "Emblem", 5, 0],
    ["reliquary", "Reliquary", 5, 2],
    ["crystal", "Crystal", 10, 1],
    ["orb", "Orb", 20, 3],
    ["rod", "Rod", 10, 2],
    ["staff", "Staff", 5, 4],
    ["wand", "Wand", 10, 1],
    ["component-pouch", "Component pouch", 25, 2],
    ["spellbook", "Spellbook", 50, 3],
    ["book", "Book", 25, 5],
    ["robe", "Robe", 1, 4],
    ["quiver", "Quiver", 1, 1],
    ["thieves-tools", "Thieves' tools", 25, 1],
    ["burglars-pack", "Burglar's pack", 16, 44],
    ["explorers-pack", "Explorer's pack", 10, 59],
    ["scholars-pack", "Scholar's pack", 40, 10],
    ["rope-hempen", "Rope, 50 ft", 1, 10],
    ["lantern-hooded", "Lantern, hooded", 5, 2],
    ["candle", "Candle", 0.01, 0],
    ["chalk", "Chalk", 0.01, 0],
    ["bell", "Bell", 1, 0],
    ["bedroll", "Bedroll", 1, 7],
    ["crowbar", "Crowbar", 2, 5],
    ["healers-kit", "Healer's kit", 5, 3],
    ["rations", "Rations, a day of them", 0.5, 2],
  ] satisfies Row[]
).map(gear);

/**
 * Chain mail and plate pass null for maxDex only to reach the last argument, which turns dex off.
 * Leather armor leaves out both: dex counts, and maxDex is null.
 */
const armor = (row: Row, base: number, maxDex: number | null = null, dex = true): SrdItem => ({
  ...gear(row),
  kind: "armor",
  armor: { base, dex, maxDex },
});

const ARMOR: SrdItem[] = [
  armor(["leather-armor", "Leather armor", 10, 10], 11),
  armor(["studded-leather-armor", "Studded leather armor", 45, 13], 12),
  armor(["chain-shirt", "Chain shirt", 50, 20], 13, 2),
  armor(["scale-mail", "Scale mail", 50, 45], 14, 2),
  armor(["chain-mail", "Chain mail", 75, 55], 16, null, false),
  armor(["plate-armor", "Plate armor", 1500, 65], 18, null, false),
  { ...gear(["shield", "Shield", 10, 6]), kind: "shield" },
];

/**
 * The last word has to be one of the known types of damage, so a misspelt one fails to compile.
 */
type Hurt = `${string} ${SrdWeapon["type"]}`;

/** "1d8 slashing". The mastery counts by the rules of 2024 alone. */
function weapon(
  row: Row,
  category: SrdWeapon["category"],
  hurt: Hurt,
  mastery: string,
  more: Partial<SrdWeapon> = {},
): SrdItem {
  // Splits at the space: "2d6 slashing" gives "2d6" and "slashing". There must be exactly one
  // space, as the second part is taken for the type. The compiler can't follow a split, hence the
  // cast.
  const [damage = "", type] = hurt.split(" ") as [string, SrdWeapon["type"]];
  // For weapons that bring no list of properties themselves. An unset flag leaves undefined here,
  // which the flatMap below drops: a rapier ends with "Finesse" alone, a longsword with "Versatile
  // (1d10)", a club with none.
  const properties = [more.finesse && "Finesse", more.versatile && `Versatile (${more.versatile})`];
  return {
    ...gear(row),
    kind: "weapon",
    weapon: {
      damage,
      type,
      category,
      mastery,
      range: "",
      properties: properties.flatMap((property) => property || []),
      ...more,
    },
  };
}

/**
 * The range stands first, and whatever follows becomes the list of properties; a dart has none.
 */
const shot = (range: string, ...properties: string[]) => ({ ranged: true, range, properties });
/**
 * Thrown weapons are not marked as ranged, and their range names the reach as well: a handaxe gets
 * "reach 5 ft, 20/60 ft".
 */
const thrown = (range: string, finesse?: true) => ({
  range: `reach 5 ft, ${range}`,
  properties: ["Thrown"],
  finesse,
});
/**
 * Greataxe and greatsword share this one array, so the properties of a weapon must not be changed
 * in place.
 */
const TWO_HANDED = { properties: ["Heavy", "Two-handed"] };

const WEAPONS: SrdItem[] = [
  weapon(["club", "Club", 0.1, 2], "simple", "1d4 bludgeoning", "Slow"),
  weapon(["dagger", "Dagger", 2, 1], "simple", "1d4 piercing", "Nick", thrown("20/60 ft", true)),
  weapon(["handaxe", "Handaxe", 5, 2], "simple", "1d6 slashing", "Vex", thrown("20/60 ft")),
  weapon(["javelin", "Javelin", 0.5, 2], "simple", "1d6 piercing", "Slow", thrown("30/120 ft")),
  weapon(["mace", "Mace", 5, 4], "simple", "1d6 bludgeoning", "Sap"),
  weapon(["quarterstaff", "Quarterstaff", 0.2, 4], "simple", "1d6 bludgeoning", "Topple", {
    versatile: "1d8",
  }),
  weapon(["sickle", "Sickle", 1, 2], "simple", "1d4 slashing", "Nick"),
  weapon(["spear", "Spear", 1, 3], "simple", "1d6 piercing", "Sap", { versatile: "1d8" }),
  weapon(
    ["crossbow-light", "Crossbow, light", 25, 5],
    "simple",
    "1d8 piercing",
    "Slow",
    shot("80/320 ft", "Loading", "Two-handed"),
  ),
  weapon(["dart", "Dart", 0.05, 0.25], "simple", "1d4 piercing", "Vex", shot("20/60 ft")),
  weapon(["battleaxe", "Battleaxe", 10, 4], "martial", "1d8 slashing", "Topple", {
    versatile: "1d10",
  }),
  weapon(["flail", "Flail", 10, 2], "martial", "1d8 bludgeoning", "Sap"),
  weapon(["greataxe", "Greataxe", 30, 7], "martial", "1d12 slashing", "Cleave", TWO_HANDED),
  weapon(["greatsword", "Greatsword", 50, 6], "martial", "2d6 slashing", "Graze", TWO_HANDED),
  weapon(["longsword", "Longsword", 15, 3], "martial", "1d8 slashing", "Sap", {
    versatile: "1d10",
  }),
  weapon(["rapier", "Rapier", 25, 2], "martial", "1d8 piercing", "Vex", { finesse: true }),
  weapon(["scimitar", "Scimitar", 25, 3], "martial", "1d6 slashing", "Nick", { finesse: true }),
  weapon(["shortsword", "Shortsword", 10, 2], "martial", "1d6 piercing", "Vex", { finesse: true }),
  weapon(
    ["longbow", "Longbow", 50, 2],
    "martial",
    "1d8 piercing",
    "Slow",
    shot("150/600 ft", "Heavy", "Two-handed"),
  ),
  weapon(
    ["shortbow", "Shortbow", 25, 2],
    "simple",
    "1d6 piercing",
    "Vex",
    shot("80/320 ft", "Two-handed"),
  ),
];

/**
 * Only the kind differs from gear.
 */
const ammo = (row: Row): SrdItem => ({ ...gear(row), kind: "ammo" });

/** Some things have one name by the rules of 2014, and another by those of 2024. */
const OWN: Record<RulesSet, SrdItem[]> = {
  "2014": [
    ammo(["arrow", "Arrow", 0.05, 0.05]),
    ammo(["crossbow-bolt", "Crossbow bolt", 0.05, 0.08]),
    gear(["dungeoneers-pack", "Dungeoneer's pack", 12, 61]),
  ],
  "2024": [
    ammo(["arrows", "Arrows", 0.05, 0.05]),
    ammo(["bolts", "Bolts", 0.05, 0.08]),
    gear(["dungeoneer-pack", "Dungeoneer's pack", 12, 55]),
  ],
};

/**
 * Magic items have no price, and all weigh 1. They need attunement unless told otherwise, as the
 * potion is.
 */
const magic = (
  id: string,
  name: string,
  rarity: string,
  text: string,
  attunement = true,
): SrdItem => ({
  ...gear([id, name, 0, 1]),
  kind: "magic",
  magic: { attunement, rarity, text },
});

/**
 * Not sorted later on: a search gives them in this order.
 */
const MAGIC: SrdItem[] = [
  magic("ring-of-warm-feet", "Ring of Warm Feet", "Common", "They are never cold again. Both."),
  magic(
    "cloak-of-the-last-bench",
    "Cloak of the Last Bench",
    "Uncommon",
    "Nobody asks you anything while you wear it and look down.",
  ),
  magic(
    "lantern-of-elsewhere",
    "Lantern of Elsewhere",
    "Rare",
    "Lights 30 ft around somebody whom you miss.",
  ),
  magic(
    "potion-of-healing",
    "Potion of Healing",
    "Common",
    "Gives back 2d4 + 2 hit points, and tastes of cellar.",
    false,
  ),
  magic("boots-of-the-heron", "Boots of the Heron", "Uncommon", "You cross any pond, on one leg."),
];

/**
 * Mastery is left out for 2014 by copying the weapon without it. Deleting it from the item would
 * take it from the rules of 2024 too, since both read the same table.
 */
function inRules(item: SrdItem, rules: RulesSet): SrdItem {
  if (!item.weapon || rules === "2024") return item;
  const { mastery, ...weapon } = item.weapon;
  return { ...item, weapon };
}

/**
 * The spread makes a new list, so sorting leaves the tables in their own order.
 */
export const mundaneItems = (rules: RulesSet): SrdItem[] =>
  [...ARMOR, ...WEAPONS, ...OWN[rules], ...GEAR]
    .map((item) => inRules(item, rules))
    .sort((a, b) => a.name.localeCompare(b.name));

/**
 * Magic items come after all the others, whatever their names. By the rules of 2014, "bow" finds
 * Crossbow bolt, Crossbow, light, Longbow and Shortbow; with the kind "weapon" the bolt drops out.
 * Empty words match every name, and a kind that is null or empty lets all kinds through.
 */
export function itemsFor(rules: RulesSet, words: string, kind: string | null): SrdItem[] {
  const part = words.trim().toLowerCase();
  return [...mundaneItems(rules), ...MAGIC].filter(
    (item) => item.name.toLowerCase().includes(part) && (!kind || item.kind === kind),
  );
}
