// Three who went down to look for the light: what each chose once, and what has come of it.

import type { Token } from "../../../../bridge/records/tabletop/Token";
import type { BuildChoices } from "../../../../pages/tabletop/rules/choices";
import type { CharacterSheet, SheetAttack } from "../../../../pages/tabletop/rules/sheet";
import type { Skill } from "../../../../pages/tabletop/rules/vocabulary";

/**
 * Makes fields optional at each depth, not just at the top. In an array it is the entries that are
 * loosened, so an inventory item may give a name and a weight and leave out the rest.
 */
type Deep<Value> = Value extends object ? { [Name in keyof Value]?: Deep<Value[Name]> } : Value;

/**
 * Counts as proficient, and adds the ability to the damage unless the ability is "spell": "Oven
 * peel" with "str" gets damageAbility true, "Eldritch Blast" gets false. What is passed in more is
 * spread last and so wins over these defaults.
 */
const attack = (
  name: string,
  ability: SheetAttack["ability"],
  damage: string,
  damageType: SheetAttack["damageType"],
  more: Partial<SheetAttack> = {},
) => ({
  name,
  ability,
  damage,
  damageType,
  proficient: true,
  damageAbility: ability !== "spell",
  ...more,
});

/**
 * The choices that each hero has to make. Others in BuildChoices may be left out, since sheetOf in
 * party.ts puts defaults beneath them.
 */
type Chosen = "classId" | "subclassId" | "backgroundId" | "base" | "skills" | "alignment";

/** All that is worn, carried and known beside what their choices gave them. */
type Own = "attacks" | "resources" | "inventory" | "features" | "coins" | "notes" | "otherSpeeds";

/**
 * What sheetOf and gatherParty in party.ts need to make one character: the choices go through
 * buildSheet, and the rest is laid over the sheet that comes out.
 */
export interface Hero {
  name: string;
  /**
   * Spread as the arguments of drawPortrait, so the order counts. The last is a colour written as
   * a number.
   */
  face: [animal: string, mood: string, wall: number];
  /** By its name, since some are of this campaign's own making. */
  species: string;
  /**
   * Spread over the defaults of sheetOf, field by field. Pim's bonus of one dex and one con thus
   * takes the place of the empty one.
   */
  choices: Pick<BuildChoices, Chosen> & Partial<BuildChoices>;
  /** Of the rules reference, as are the spells. */
  armor: string;
  /**
   * Ids such as "misty-step", looked up one at a time when the sheet is made. Left out, the sheet
   * gets an empty list.
   */
  spells?: string[];
  /**
   * Each skill named here is set to 2 on the sheet, over whatever buildSheet gave it.
   */
  expertise?: Skill[];
  /**
   * Replaces the same fields of the built sheet, except for features and inventory, which are
   * added after the built ones. A field left out keeps what was built: Sable names no resources,
   * so those of buildSheet stay.
   */
  own: Deep<Pick<CharacterSheet, Own>>;
  /** How much of what they have is gone by now. */
  spent?: { hp?: number; hitDice?: number; pact?: number };
  /**
   * Goes onto the sheet as it is written, so it is the name to show, "Hex", and not the id "hex"
   * used among the spells.
   */
  concentration?: string;
  /** What their token shows beside. */
  marks?: Pick<Partial<Token>, "aura" | "conditions">;
}

/**
 * The order matters: gatherParty gives the first hero to the first player and so on, and a hero
 * without a player is left out. Each species is found by its exact name, so renaming "Bearfolk" or
 * "Foxfolk" here means renaming it in madeUp.ts as well.
 */
export const HEROES: Hero[] = [
  {
    name: "Oatis Crumb",
    face: ["bear", "Laughing", 0xb0522e],
    species: "Bearfolk",
    choices: {
      classId: "fighter",
      subclassId: "gatekeeper",
      backgroundId: "night-baker",
      base: { str: 15, dex: 13, con: 15, int: 8, wis: 12, cha: 8 },
      skills: ["intimidation", "animalHandling"],
      alignment: "Chaotic hungry",
    },
    armor: "chain-shirt",
    own: {
      attacks: [
        attack("Oven peel", "str", "1d10", "slashing", {
          range: "reach 10 ft",
          notes: "Still warm",
        }),
        attack("Old baguette", "str", "1d6", "bludgeoning", { kind: "ranged", range: "20/60 ft" }),
      ],
      resources: [
        { name: "Second Wind", max: 1, used: 1, reset: "short" },
        { name: "Action Surge", max: 1, reset: "short" },
      ],
      inventory: [
        { name: "Oven peel", kind: "weapon", equipped: true, weight: 6, notes: "For bread" },
        { name: "Baguette", qty: 4, weight: 1, notes: "Three to throw, one to eat" },
        { name: "Sourdough starter", weight: 2, notes: "Her name is Gertrude. She is fed at dusk" },
      ],
      features: [{ name: "Nose for smoke", text: "Knows when something is about to burn." }],
      coins: { gp: 11, sp: 4, cp: 30 },
      notes: "Promised his grandmother to be home before the rolls are.",
    },
    spent: { hp: 10, hitDice: 1 },
  },
  {
    name: "Pim Underwing",
    face: ["moth", "Surprised", 0x3f4f8f],
    species: "Mothfolk",
    choices: {
      classId: "warlock",
      subclassId: "the-lamplighter",
      backgroundId: "lamp-watcher",
      base: { str: 8, dex: 13, con: 12, int: 12, wis: 10, cha: 15 },
      bonus: { dex: 1, con: 1 },
      skills: ["arcana", "nature"],
      alignment: "Drawn to the light",
    },
    armor: "studded-leather-armor",
    spells: ["eldritch-blast", "mage-hand", "hex", "borrowed-breath", "misty-step", "invisibility"],
    own: {
      otherSpeeds: "flutter 10 ft",
      attacks: [
        attack("Eldritch Blast", "spell", "1d10", "force", { kind: "spell", range: "120 ft" }),
        attack("Lantern pole", "dex", "1d6", "bludgeoning", { notes: "Mostly for the light" }),
      ],
      inventory: [
        { name: "Lantern pole", kind: "weapon", equipped: true, weight: 4, notes: "Lit" },
        { name: "Candle stubs", qty: 23, notes: "None of them is a snack. Officially" },
      ],
      features: [
        {
          name: "Dust of the wing",
          text: "Whoever grabs Pim sneezes until the end of their turn.",
        },
      ],
      coins: { gp: 6, sp: 9 },
      notes: "Saw the last lamp go out. It did not go out. It *left*.",
    },
    spent: { pact: 1 },
    concentration: "Hex",
    marks: { aura: { radiusFt: 10, color: "#ffb347" }, conditions: ["concentrating"] },
  },
  {
    name: "Sable Quill",
    face: ["fox", "Waving", 0x2e6b5a],
    species: "Foxfolk",
    choices: {
      classId: "rogue",
      subclassId: "night-librarian",
      backgroundId: "librarian",
      base: { str: 8, dex: 15, con: 12, int: 13, wis: 12, cha: 13 },
      skills: ["stealth", "sleightOfHand", "deception", "perception"],
      alignment: "Neutral, with interest",
    },
    armor: "leather-armor",
    expertise: ["stealth", "sleightOfHand"],
    own: {
      attacks: [
        attack("Letter opener", "dex", "1d6", "piercing", { notes: "It has opened worse" }),
        attack("Shortbow", "dex", "1d6", "piercing", { kind: "ranged", range: "80/320 ft" }),
      ],
      inventory: [
        { name: "Letter opener", kind: "weapon", equipped: true, weight: 2, notes: "Brass" },
        { name: "Shortbow", kind: "weapon", equipped: true, weight: 2, notes: "Two-handed" },
        { name: "Arrows", kind: "ammo", qty: 17, notes: "Three are pencils" },
        {
          name: "Overdue book",
          weight: 5,
          notes: "“Locks of the Lower Town”. Four years late",
        },
      ],
      coins: { gp: 48, sp: 2 },
      notes: "Owes the library 1,461 copper pieces.",
    },
    spent: { hp: 6 },
    marks: { conditions: ["hidden"] },
  },
];
