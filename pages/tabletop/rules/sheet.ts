// The sheet of a character or a creature, as the server keeps it. Fields with a "?" are absent, not null,
// when they have no value.
import type { RulesSet } from "./rulesSets";
import type {
  Ability,
  Caster,
  Condition,
  CreatureSize,
  DamageType,
  ItemKind,
  Skill,
} from "./vocabulary";

/** How many of each a sheet holds, and how long its notes may be. */
export const SHEET_LIMITS = {
  attacks: 40,
  spells: 300,
  resources: 40,
  items: 200,
  features: 100,
  classes: 6,
  notes: 20_000,
} as const;

export type HitDie = 6 | 8 | 10 | 12;

export interface SheetClass {
  name: string;
  level: number;
  hitDie: HitDie;
  caster: Caster;
  subclass?: string;
}

export interface SheetHp {
  current: number;
  max: number;
  temp: number;
}

/** All hit dice of one size. */
export interface SheetHitDice {
  die: HitDie;
  max: number;
  used: number;
}

export interface SheetAttack {
  id: string;
  name: string;
  kind: "melee" | "ranged" | "spell";
  /** "spell" for the one that the sheet casts with. */
  ability: Ability | "spell" | null;
  proficient: boolean;
  /** To hit, not to damage. */
  bonus: number;
  /** In place of the one that is worked out. */
  fixedToHit: number | null;
  damage: string;
  damageAbility: boolean;
  damageType: DamageType;
  /** In words, such as "reach 10 ft" or "80/320 ft". */
  range: string;
  notes: string;
}

export interface SheetSlot {
  max: number;
  used: number;
}

export interface SheetPact extends SheetSlot {
  level: number;
}

export interface SheetSpell {
  /** Its id in the rules reference. */
  slug: string | null;
  name: string;
  /** 0 for a cantrip. */
  level: number;
  prepared: boolean;
  castingTime?: string;
  range?: string;
  duration?: string;
  concentration?: true;
  roll?: string;
  notes?: string;
}

export interface SheetSpellcasting {
  ability: Ability | null;
  /** Nine, from the first spell level on. */
  slots: SheetSlot[];
  pact: SheetPact | null;
  spells: SheetSpell[];
}

export interface SheetResource extends SheetSlot {
  id: string;
  name: string;
  /** The rest after which it comes back. */
  reset: "short" | "long" | "none";
}

export interface SheetDeathSaves {
  successes: number;
  failures: number;
  stable: boolean;
  dead: boolean;
}

export interface SheetArmor {
  base: number;
  /** Dexterity adds to it. */
  dex: boolean;
  /** The most that it adds. */
  maxDex: number | null;
}

export interface SheetItem {
  id: string;
  name: string;
  qty: number;
  notes: string;
  /** Of one, in pounds. */
  weight?: number;
  equipped?: true;
  attuned?: true;
  kind?: ItemKind;
  armor?: SheetArmor;
  /** While it is worn. */
  acBonus?: number;
  /** It has to be attuned. */
  attunement?: true;
  rarity?: string;
  /** Of the attack that it makes. */
  attackId?: string;
  /** Of the campaign's own entry that it came from. */
  homebrewId?: string;
}

export interface SheetFeature {
  id: string;
  name: string;
  text: string;
}

export interface SheetMonster {
  cr: number;
  xp: number;
  type: string;
  alignment: string;
  senses: string;
  languages: string;
  traits: SheetFeature[];
  actions: SheetFeature[];
  legendary: SheetFeature[];
  reactions: SheetFeature[];
  conditionImmunities: string[];
}

export interface SheetCoins {
  cp: number;
  sp: number;
  ep: number;
  gp: number;
  pp: number;
}

/** What was chosen when the character was built, by ids of the rules reference. */
export interface SheetBuild {
  species?: string;
  sub?: string;
  background?: string;
  classId?: string;
  subclass?: string;
  feats?: string[];
}

/** Those of a sheet's fields that it may lack. */
export interface SheetExtras {
  xp?: number;
  inspiration?: true;
  /** Beside the armor class, such as the armor's name. */
  acNote?: string;
  senses?: string;
  coins?: SheetCoins;
  /** Where it is absent, the campaign's count. */
  rules?: RulesSet;
  build?: SheetBuild;
}

export interface CharacterSheet extends SheetExtras {
  version: 1;
  race: string;
  background: string;
  alignment: string;
  /** The first class first. */
  classes: SheetClass[];
  size: CreatureSize;
  abilities: Record<Ability, number>;
  saves: { [Name in Ability]?: true };
  /** 2 for twice the proficiency bonus. */
  skills: { [Name in Skill]?: 1 | 2 };
  /** In place of the bonus that is worked out. */
  saveOverrides: { [Name in Ability]?: number };
  skillOverrides: { [Name in Skill]?: number };
  profOverride: number | null;
  ac: number;
  /** In feet. */
  speed: number;
  otherSpeeds: string;
  hp: SheetHp;
  hitDice: SheetHitDice[];
  /** Beside Dexterity. */
  initiativeBonus: number;
  attacks: SheetAttack[];
  spellcasting: SheetSpellcasting;
  resources: SheetResource[];
  deathSaves: SheetDeathSaves;
  conditions: Condition[];
  exhaustion: number;
  /** The spell that is concentrated on. */
  concentration: string | null;
  resist: DamageType[];
  vulnerable: DamageType[];
  immune: DamageType[];
  inventory: SheetItem[];
  features: SheetFeature[];
  notes: string;
  /** Only the game master changes armor class and hit point maximum. */
  locked: boolean;
  monster: SheetMonster | null;
}

export const NO_DEATH_SAVES: Readonly<SheetDeathSaves> = {
  successes: 0,
  failures: 0,
  stable: false,
  dead: false,
};
