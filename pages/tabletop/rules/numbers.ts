// What sheets and table work out from a sheet. None of it rolls a die.
import { critDice, withBonus } from "./dice";
import { round, within } from "./reading";
import type { CharacterSheet, SheetAttack, SheetClass } from "./sheet";
import { type Ability, SKILLS, type Skill } from "./vocabulary";

/** Of a caster of each level: the slots of the first spell level, the second, and so on. */
const FULL = [
  [2],
  [3],
  [4, 2],
  [4, 3],
  [4, 3, 2],
  [4, 3, 3],
  [4, 3, 3, 1],
  [4, 3, 3, 2],
  [4, 3, 3, 3, 1],
  [4, 3, 3, 3, 2],
  [4, 3, 3, 3, 2, 1],
  [4, 3, 3, 3, 2, 1],
  [4, 3, 3, 3, 2, 1, 1],
  [4, 3, 3, 3, 2, 1, 1],
  [4, 3, 3, 3, 2, 1, 1, 1],
  [4, 3, 3, 3, 2, 1, 1, 1],
  [4, 3, 3, 3, 2, 1, 1, 1, 1],
  [4, 3, 3, 3, 3, 1, 1, 1, 1],
  [4, 3, 3, 3, 3, 2, 1, 1, 1],
  [4, 3, 3, 3, 3, 2, 2, 1, 1],
];
const LEVELS = FULL.map((_, at) => at + 1);
const SPELL_LEVELS = 9;

const nine = (counts: readonly number[] = []) =>
  Array.from({ length: SPELL_LEVELS }, (_, at) => counts[at] ?? 0);

/** For who casts by a part of their level, and from a first one on. */
const sharedBy = (part: number) =>
  LEVELS.map((level) => nine(level < part ? [] : FULL[Math.ceil(level / part) - 1]));

export interface PactSlots {
  slots: number;
  level: number;
}

function pactAt(level: number): PactSlots {
  const slots = [1, 2, 11, 17].filter((from) => level >= from).length;
  return { slots, level: Math.min(5, Math.ceil(level / 2)) };
}

/** By the level of the class, from the first on. */
export const SPELL_SLOTS = {
  full: sharedBy(1),
  half: sharedBy(2),
  third: sharedBy(3),
  pact: LEVELS.map(pactAt),
};

/** Experience points by challenge rating. */
export const XP_BY_CR: Readonly<Record<string, number>> = {
  "0": 10,
  "1/8": 25,
  "1/4": 50,
  "1/2": 100,
  "1": 200,
  "2": 450,
  "3": 700,
  "4": 1100,
  "5": 1800,
  "6": 2300,
  "7": 2900,
  "8": 3900,
  "9": 5000,
  "10": 5900,
  "11": 7200,
  "12": 8400,
  "13": 10_000,
  "14": 11_500,
  "15": 13_000,
  "16": 15_000,
  "17": 18_000,
  "18": 20_000,
  "19": 22_000,
  "20": 25_000,
  "21": 33_000,
  "22": 41_000,
  "23": 50_000,
  "24": 62_000,
  "25": 75_000,
  "26": 90_000,
  "27": 105_000,
  "28": 120_000,
  "29": 135_000,
  "30": 155_000,
};

/** What it takes to reach each level, from the first on. */
export const XP_FOR_LEVEL = [
  0, 300, 900, 2700, 6500, 14_000, 23_000, 34_000, 48_000, 64_000, 85_000, 100_000, 120_000,
  140_000, 165_000, 195_000, 225_000, 265_000, 305_000, 355_000,
] as const;

const levelWithin = (level: number) => within(1, level, LEVELS.length);

export const abilityMod = (score: number): number => Math.floor((score - 10) / 2);

export const profBonus = (level: number): number => 2 + Math.floor((levelWithin(level) - 1) / 4);

const sumOf = (numbers: readonly number[]) => numbers.reduce((sum, each) => sum + each, 0);

export const totalLevel = ({ classes }: Pick<CharacterSheet, "classes">): number =>
  sumOf(classes.map(({ level }) => level));

export const sheetProf = (sheet: CharacterSheet): number =>
  sheet.profOverride ?? profBonus(totalLevel(sheet));

export const mod = ({ abilities }: CharacterSheet, ability: Ability): number =>
  abilityMod(abilities[ability]);

export const saveBonus = (sheet: CharacterSheet, ability: Ability): number =>
  sheet.saveOverrides[ability] ??
  mod(sheet, ability) + (sheet.saves[ability] ? sheetProf(sheet) : 0);

export function skillBonus(sheet: CharacterSheet, skill: Skill): number {
  const { ability } = SKILLS.find(({ id }) => id === skill) ?? SKILLS[0];
  const worth = sheet.skills[skill] ?? 0;
  return sheet.skillOverrides[skill] ?? mod(sheet, ability) + worth * sheetProf(sheet);
}

export const passivePerception = (sheet: CharacterSheet): number =>
  10 + skillBonus(sheet, "perception");

export const initiativeBonus = (sheet: CharacterSheet): number =>
  mod(sheet, "dex") + sheet.initiativeBonus;

export const spellMod = (sheet: CharacterSheet): number =>
  sheet.spellcasting.ability ? mod(sheet, sheet.spellcasting.ability) : 0;

export const spellSaveDc = (sheet: CharacterSheet): number => 8 + spellAttackBonus(sheet);

export const spellAttackBonus = (sheet: CharacterSheet): number =>
  sheetProf(sheet) + spellMod(sheet);

function attackMod(sheet: CharacterSheet, { ability }: SheetAttack): number {
  const used = ability === "spell" ? sheet.spellcasting.ability : ability;
  return used ? mod(sheet, used) : 0;
}

export function attackToHit(sheet: CharacterSheet, attack: SheetAttack): number {
  const { fixedToHit, proficient, bonus } = attack;
  return fixedToHit ?? attackMod(sheet, attack) + (proficient ? sheetProf(sheet) : 0) + bonus;
}

export interface AttackRolls {
  toHit: string;
  damage: string;
  critDamage: string;
}

/** Roll texts for the server. */
export function attackExpressions(sheet: CharacterSheet, attack: SheetAttack): AttackRolls {
  const added = attack.damageAbility ? attackMod(sheet, attack) : 0;
  const damage = withBonus(attack.damage, added);
  const toHit = withBonus("1d20", attackToHit(sheet, attack));
  return { toHit, damage, critDamage: critDice(damage) };
}

export interface ClassSlots {
  /** Nine, from the first spell level on. */
  slots: number[];
  pact: PactSlots | null;
}

type Casting = Pick<SheetClass, "caster" | "level">;

/** Of their own, half and third casters count their level up; beside others it is cut down. */
export function slotsForClasses(classes: readonly Casting[]): ClassSlots {
  const part = { full: 1, half: 2, third: 3 };
  const casters = classes.flatMap(({ caster, level }) =>
    caster === "none" || caster === "pact" ? [] : [{ caster, level: levelWithin(level) }],
  );
  const [only, another] = casters;
  const together = sumOf(casters.map(({ caster, level }) => Math.floor(level / part[caster])));
  const slots =
    only && !another
      ? SPELL_SLOTS[only.caster][only.level - 1]
      : SPELL_SLOTS.full[Math.min(together, LEVELS.length) - 1];
  const pacts = classes.filter(({ caster }) => caster === "pact");
  const pactLevel = sumOf(pacts.map(({ level }) => levelWithin(level)));
  return { slots: nine(slots), pact: pactLevel > 0 ? pactAt(levelWithin(pactLevel)) : null };
}

/** Null when nothing that is worn says anything about it. */
export function armorClassFromItems(sheet: CharacterSheet): number | null {
  const worn = sheet.inventory.filter(
    ({ equipped, attunement, attuned }) => equipped && (!attunement || attuned),
  );
  const bonus = sumOf(worn.map(({ acBonus = 0 }) => acBonus));
  const dexterity = mod(sheet, "dex");
  const armored = worn.flatMap(({ armor }) =>
    armor ? [armor.base + (armor.dex ? Math.min(dexterity, armor.maxDex ?? Infinity) : 0)] : [],
  );
  if (armored.length === 0 && bonus === 0) return null;
  return bonus + (armored.length > 0 ? Math.max(...armored) : 10 + dexterity);
}

export interface DamageMods {
  immune?: boolean;
  resist?: boolean;
  vulnerable?: boolean;
}

export interface DamageOutcome {
  hp: number;
  temp: number;
  /** Before temporary hit points take their share. */
  taken: number;
}

const wholeAmount = (amount: number) => Math.max(0, Math.floor(amount));

export function adjustedDamage(amount: number, mods: DamageMods = {}): number {
  if (mods.immune) return 0;
  const halved = mods.resist ? Math.floor(wholeAmount(amount) / 2) : wholeAmount(amount);
  return mods.vulnerable ? 2 * halved : halved;
}

export function applyDamage(
  hp: number,
  temp: number,
  amount: number,
  mods?: DamageMods,
): DamageOutcome {
  const taken = adjustedDamage(amount, mods);
  const cushion = Math.max(0, temp);
  const absorbed = Math.min(cushion, taken);
  return { hp: Math.max(0, hp - taken + absorbed), temp: cushion - absorbed, taken };
}

export const heal = (hp: number, max: number, amount: number): number =>
  Math.min(max, Math.max(0, hp) + wholeAmount(amount));

export type HpState = "healthy" | "bloodied" | "defeated";

export function hpState(value: number, max: number): HpState {
  if (value <= 0) return "defeated";
  return max > 0 && value <= max / 2 ? "bloodied" : "healthy";
}

const FRACTIONS = new Map([
  [0.125, "1/8"],
  [0.25, "1/4"],
  [0.5, "1/2"],
]);

export const crLabel = (cr: number): string => FRACTIONS.get(cr) ?? String(cr);

export const xpForCr = (cr: number): number => XP_BY_CR[crLabel(cr)] ?? 0;

const SIZE_CELLS = new Map<unknown, number>([
  ["large", 2],
  ["huge", 3],
  ["gargantuan", 4],
]);

/** How many cells of the map a creature is wide. */
export const sizeCells = (size: unknown): number => SIZE_CELLS.get(size) ?? 1;

const COINS_IN_POUND = 50;

/** In pounds, with one decimal. */
export function carriedWeight({ inventory, coins }: CharacterSheet): number {
  const items = sumOf(inventory.map(({ weight = 0, qty }) => weight * qty));
  const purse = coins ? sumOf(Object.values(coins)) / COINS_IN_POUND : 0;
  return round((items + purse) * 10) / 10;
}

/** Null at the last level. */
export const nextLevelXp = (level: number): number | null =>
  XP_FOR_LEVEL[Math.max(1, level)] ?? null;
