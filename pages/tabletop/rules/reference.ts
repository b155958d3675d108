// What the rules read of items: those of the server's rules reference, and those that a campaign made up.
import type { SheetArmor } from "./sheet";
import type { DamageType, ItemKind } from "./vocabulary";

export interface SrdWeapon {
  damage: string;
  type: DamageType;
  category: "simple" | "martial";
  ranged?: boolean;
  /** Dexterity may take the place of Strength. */
  finesse?: boolean;
  /** Its damage in two hands, where it can be held in one too. */
  versatile?: string;
  mastery?: string;
  properties: string[];
  range: string;
}

export interface SrdItem {
  id: string;
  name: string;
  kind: ItemKind;
  /** In pounds. */
  weight: number;
  /** In gold pieces. */
  cost: number;
  /** How many it stands for. */
  qty?: number;
  armor?: SheetArmor;
  weapon?: SrdWeapon;
  magic?: {
    /** It has to be attuned. */
    attunement?: boolean;
    rarity?: string;
    text: string;
  };
}

export interface HomebrewItem {
  itemKind: Exclude<ItemKind, "ammo">;
  weight?: number;
  attunement?: boolean;
  rarity?: string;
  acBonus?: number;
  armor?: SheetArmor;
  text: string;
}
