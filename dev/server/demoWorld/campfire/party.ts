// Three who went down to look for the light.
import type { Token } from "../../../../bridge/records/tabletop/Token";
import type {
  CharacterSheet,
  SheetAttack,
  SheetSpell,
} from "../../../../pages/tabletop/rules/sheet";
import { drawPortrait } from "../../media/gifs";
import type { Server } from "../../server";
import type { Person } from "../../world/people";
import type { Campaign } from "../../world/tabletop/campaign";
import { CELL } from "./draw";

type Deep<Value> = Value extends object ? { [Name in keyof Value]?: Deep<Value[Name]> } : Value;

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

const spell = (name: string, level: number, more: Partial<SheetSpell>): SheetSpell => ({
  slug: name.toLowerCase().replace(" ", "-"),
  name,
  level,
  prepared: true,
  castingTime: "1 action",
  ...more,
});

interface Hero {
  name: string;
  face: [animal: string, mood: string, wall: number];
  sheet: Deep<CharacterSheet>;
  /** What their token shows beside. */
  marks?: Pick<Partial<Token>, "aura" | "conditions">;
}

const HEROES: Hero[] = [
  {
    name: "Oatis Crumb",
    face: ["bear", "Laughing", 0xb0522e],
    sheet: {
      race: "Bearfolk",
      background: "Night baker",
      alignment: "Chaotic hungry",
      classes: [{ name: "Fighter", level: 3, hitDie: 10, caster: "none", subclass: "Gatekeeper" }],
      abilities: { str: 17, dex: 13, con: 16, int: 8, wis: 12, cha: 10 },
      saves: { str: true, con: true },
      skills: { athletics: 1, survival: 1, intimidation: 1 },
      ac: 14,
      hp: { current: 21, max: 31 },
      hitDice: [{ die: 10, max: 3, used: 1 }],
      xp: 1250,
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
        { name: "Oven peel", kind: "weapon", equipped: true, weight: 6 },
        { name: "Baguette", qty: 4, weight: 1, notes: "Three to throw, one to eat" },
        { name: "Sourdough starter", notes: "Her name is Gertrude. She is fed at dusk" },
      ],
      features: [
        {
          name: "Second Wind (Fighter 1)",
          text: "As a bonus action you regain 1d10 hit points plus your level.",
        },
        {
          name: "Not Here (Gatekeeper 3)",
          text: "Whoever leaves his reach is hit on the way out.",
        },
        { name: "Nose for smoke", text: "Knows when something is about to burn." },
      ],
      coins: { gp: 11, sp: 4, cp: 30 },
      notes: "Promised his grandmother to be home before the rolls are.",
    },
  },
  {
    name: "Pim Underwing",
    face: ["moth", "Surprised", 0x3f4f8f],
    marks: { aura: { radiusFt: 10, color: "#ffb347" }, conditions: ["concentrating"] },
    sheet: {
      race: "Mothfolk",
      background: "Lamp watcher",
      alignment: "Drawn to the light",
      classes: [
        { name: "Warlock", level: 3, hitDie: 8, caster: "pact", subclass: "The Lamplighter" },
      ],
      size: "small",
      abilities: { str: 8, dex: 14, con: 13, int: 12, wis: 10, cha: 17 },
      saves: { wis: true, cha: true },
      skills: { nature: 1, perception: 1, arcana: 1 },
      ac: 15,
      otherSpeeds: "flutter 10 ft",
      hp: { current: 21, max: 21 },
      hitDice: [{ die: 8, max: 3 }],
      senses: "darkvision 60 ft",
      attacks: [
        attack("Eldritch Blast", "spell", "1d10", "force", { kind: "spell", range: "120 ft" }),
        attack("Lantern pole", "str", "1d6", "bludgeoning"),
      ],
      spellcasting: {
        ability: "cha",
        pact: { level: 2, max: 2, used: 1 },
        spells: [
          spell("Eldritch Blast", 0, { range: "120 feet", roll: "1d10" }),
          spell("Mage Hand", 0, { range: "30 feet", duration: "1 minute" }),
          spell("Hex", 1, { range: "90 feet", duration: "Up to 1 hour", concentration: true }),
          spell("Borrowed Breath", 1, { range: "Touch", roll: "1d8+3" }),
          spell("Misty Step", 2, { castingTime: "1 bonus action", range: "Self" }),
          spell("Invisibility", 2, { range: "Touch", concentration: true }),
        ],
      },
      concentration: "Hex",
      inventory: [
        { name: "Lantern pole", kind: "weapon", equipped: true, weight: 4 },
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
  },
  {
    name: "Sable Quill",
    face: ["fox", "Waving", 0x2e6b5a],
    marks: { conditions: ["hidden"] },
    sheet: {
      race: "Foxfolk",
      background: "Librarian, dismissed",
      alignment: "Neutral, with interest",
      classes: [{ name: "Rogue", level: 3, hitDie: 8, caster: "none" }],
      abilities: { str: 8, dex: 17, con: 12, int: 13, wis: 12, cha: 14 },
      saves: { dex: true, int: true },
      skills: { stealth: 2, sleightOfHand: 2, deception: 1, investigation: 1 },
      ac: 14,
      hp: { current: 15, max: 21 },
      hitDice: [{ die: 8, max: 3 }],
      attacks: [
        attack("Letter opener", "dex", "1d6", "piercing", { notes: "It has opened worse" }),
        attack("Shortbow", "dex", "1d6", "piercing", { kind: "ranged", range: "80/320 ft" }),
      ],
      inventory: [
        { name: "Letter opener", kind: "weapon", equipped: true, weight: 2 },
        { name: "Arrows", kind: "ammo", qty: 17 },
        { name: "Overdue book", notes: "“Locks of the Lower Town”. Four years late" },
      ],
      features: [
        { name: "Sneak attack", text: "2d6 more for whoever did not see it coming. Nobody does." },
      ],
      coins: { gp: 48, sp: 2 },
      notes: "Owes the library 1,461 copper pieces.",
    },
  },
];

/** One for each player, in their order. */
export function gatherParty(server: Server, campaign: Campaign, players: Person[]) {
  return HEROES.flatMap(({ name, face, sheet, marks }, at) => {
    const owner = players[at];
    if (!owner) return [];
    const portraitFileId = server.keepFile(() => drawPortrait(...face), campaign).id;
    return {
      owner,
      marks,
      ...server.addCharacter(campaign, { name, owner, portraitFileId, sheet }),
    };
  });
}

export type Party = ReturnType<typeof gatherParty>;

/** Their tokens, side by side or wherever they have got to. */
export const partyAt = (party: Party, places: [x: number, y: number][]) =>
  party.map(({ id, owner, marks, name, portraitFileId, sheet: { hp } }, at) => {
    const [x = 0, y = 0] = places[at] ?? [];
    return {
      ...marks,
      x: x * CELL,
      y: y * CELL,
      name,
      characterId: id,
      imageFileId: portraitFileId,
      controlledBy: [owner.id],
      bars: [
        { value: hp.current, max: hp.max, color: "#57c27a", show: "all" as const },
        null,
        null,
      ],
    };
  });
