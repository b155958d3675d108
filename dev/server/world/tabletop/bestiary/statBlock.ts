// What a creature of the rules reference is written down with.
import type { CharacterSheet, SheetAttack } from "../../../../../pages/tabletop/rules/sheet";
import type { CreatureSize } from "../../../../../pages/tabletop/rules/vocabulary";

export type Entry = [name: string, text: string];

interface Details
  extends Partial<
    Pick<
      CharacterSheet,
      "speed" | "otherSpeeds" | "skills" | "saves" | "senses" | "resist" | "vulnerable" | "immune"
    >
  > {
  ac: number;
  hp: number;
  /** Strength, Dexterity, Constitution, Intelligence, Wisdom and Charisma. */
  abilities: [number, number, number, number, number, number];
  attacks: Omit<SheetAttack, "id">[];
  /** What it casts with. */
  castsBy?: "int" | "wis" | "cha";
  languages?: string;
  /** By its kind, unless it says otherwise. */
  alignment?: string;
  conditionImmunities?: string[];
  traits?: Entry[];
  actions?: Entry[];
  reactions?: Entry[];
  legendary?: Entry[];
}

export interface StatBlock extends Details {
  slug: string;
  name: string;
  cr: number;
  size: CreatureSize;
  type: string;
}

export const creature = (
  slug: string,
  name: string,
  cr: number,
  [size, type]: [CreatureSize, string],
  details: Details,
): StatBlock => ({ slug, name, cr, size, type, ...details });

/** With a weapon, teeth or claws. */
export const strike = (
  name: string,
  ability: "str" | "dex",
  damage: string,
  damageType: SheetAttack["damageType"],
  more: Partial<SheetAttack> = {},
): Omit<SheetAttack, "id"> => ({
  name,
  kind: "melee",
  ability,
  proficient: true,
  bonus: 0,
  fixedToHit: null,
  damage,
  damageAbility: true,
  damageType,
  range: "",
  notes: "",
  ...more,
});

export const shot = (
  name: string,
  ability: "str" | "dex",
  damage: string,
  damageType: SheetAttack["damageType"],
  range: string,
  notes = "",
) => strike(name, ability, damage, damageType, { kind: "ranged", range, notes });

export const spell = (
  name: string,
  damage: string,
  damageType: SheetAttack["damageType"],
  range: string,
  notes = "",
): Omit<SheetAttack, "id"> => ({
  ...strike(name, "str", damage, damageType),
  kind: "spell",
  ability: "spell",
  damageAbility: false,
  range,
  notes,
});
