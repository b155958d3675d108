// What the rules read of the server's reference: who somebody can be, and what they can carry and cast.
import type { RulesSet } from "./rulesSets";
import type { HitDie, SheetArmor } from "./sheet";
import type {
  Ability,
  AbilityBonuses,
  Caster,
  CreatureSize,
  DamageType,
  ItemKind,
  Skill,
} from "./vocabulary";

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

/** A trait, a feature or a feat in words. */
export interface Described {
  name: string;
  text: string;
}

export interface SrdSubspecies {
  id: string;
  /** May begin with the species and a colon. */
  name: string;
  speed?: number;
  darkvision?: number;
  traits: Described[];
  bonuses?: AbilityBonuses;
  resist?: DamageType[];
}

export interface SrdSpecies {
  id: string;
  name: string;
  size: CreatureSize;
  /** In feet, as is darkvision. */
  speed: number;
  /** 0 for none. */
  darkvision: number;
  traits: Described[];
  /** By the rules of 2014 alone, as is the choice. */
  bonuses?: AbilityBonuses;
  /** One more for so many others. */
  bonusChoice?: { count: number; except: Ability[] };
  skills?: Skill[];
  /** One of these. */
  skillChoice?: { from: Skill[] };
  resist?: DamageType[];
  subs: SrdSubspecies[];
  /** Of the campaign's own making. */
  homebrew?: true;
}

export interface SrdSubclass {
  id: string;
  name: string;
  summary: string;
  features: (Described & { level: number })[];
}

export interface SrdClassLevel {
  level: number;
  features: Described[];
  /** An Ability Score Improvement. */
  asi: boolean;
  /** Nine, from the first spell level on. */
  slots: number[];
  pact: { level: number; slots: number } | null;
  /** Known by now. */
  cantrips?: number;
  spells?: number;
}

export interface SrdClass {
  id: string;
  name: string;
  hitDie: HitDie;
  caster: Caster;
  /** What it wants first. */
  primary: Ability[];
  /** In words: what it is trained to wear. */
  armor: string[];
  saves: Ability[];
  skillChoice: { count: number; from: Skill[] };
  spellAbility: Ability | null;
  /** It prepares its spells: as many as its level says, or half of that. */
  prepared?: "full" | "half";
  subclassLevel: number;
  /** What it calls a subclass. */
  subclassLabel: string;
  subclasses: SrdSubclass[];
  /** One for each level, rising. */
  levels: SrdClassLevel[];
}

export interface SrdBackground {
  id: string;
  name: string;
  skills: Skill[];
  /** Those that it can raise. */
  abilities?: Ability[];
  tools: string;
  feature?: Described;
  feat?: Described;
  /** In gold pieces. */
  gold: number;
  homebrew?: true;
}

export interface SrdFeat extends Described {
  id: string;
  /** Such as "general" or "origin". */
  type: string;
  prerequisite?: string;
}

/** All that a character is built from. */
export interface SrdBuilderData {
  rules: RulesSet;
  /** Who is thanked for it. */
  credit: string;
  species: SrdSpecies[];
  classes: SrdClass[];
  backgrounds: SrdBackground[];
  feats: SrdFeat[];
}

/** A spell, as a search lists it. */
export interface SrdSpellName {
  slug: string;
  name: string;
  /** 0 for a cantrip. */
  level: number;
  school: string;
  classes: string[];
}

type DiceByLevel = Readonly<Record<string, string>>;

export interface SrdSpell extends SrdSpellName {
  castingTime: string;
  range: string;
  duration: string;
  concentration: boolean;
  /** By the slot that it takes, or by the level of whoever casts it. */
  damage?: { bySlot?: DiceByLevel; byCharacterLevel?: DiceByLevel };
  desc: string;
}
