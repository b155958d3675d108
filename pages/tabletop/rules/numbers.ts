// What sheets and table work out from a sheet. None of it rolls a die.
import { sumOf, within } from "./arithmetic";
import type { CharacterSheet } from "./sheet";
import { type Ability, SKILLS, type Skill } from "./vocabulary";

/** Experience points by challenge rating. */
const XP_BY_CR: Readonly<Record<string, number>> = {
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
const XP_FOR_LEVEL = [
  0, 300, 900, 2700, 6500, 14_000, 23_000, 34_000, 48_000, 64_000, 85_000, 100_000, 120_000,
  140_000, 165_000, 195_000, 225_000, 265_000, 305_000, 355_000,
] as const;

/**
 * Follows the table above: its 20 thresholds make 20 levels, and the clamp in levelWithin moves
 * with it.
 */
export const LEVEL_MAX = XP_FOR_LEVEL.length;

export const levelWithin = (level: number): number => within(1, level, LEVEL_MAX);

/**
 * Rounds down below ten as well: a score of 9 gives -0.5 and so -1, where cutting off the fraction
 * would give 0.
 */
export const abilityMod = (score: number): number => Math.floor((score - 10) / 2);

/**
 * Clamps first, so a sheet without classes (total level 0) counts as level 1 and gets 2. Level 5
 * gives 2 + floor(4 / 4) = 3, and from level 17 on it stays at 6.
 */
export const profBonus = (level: number): number => 2 + Math.floor((levelWithin(level) - 1) / 4);

export const totalLevel = ({ classes }: Pick<CharacterSheet, "classes">): number =>
  sumOf(classes.map(({ level }) => level));

/**
 * An override of 0 holds too, since ?? passes on null and undefined alone.
 */
export const sheetProf = (sheet: CharacterSheet): number =>
  sheet.profOverride ?? profBonus(totalLevel(sheet));

export const mod = ({ abilities }: CharacterSheet, ability: Ability): number =>
  abilityMod(abilities[ability]);

/**
 * The override replaces the whole bonus, modifier and proficiency alike: ?? binds more loosely
 * than +, so the sum behind it is one fallback.
 */
export const saveBonus = (sheet: CharacterSheet, ability: Ability): number =>
  sheet.saveOverrides[ability] ??
  mod(sheet, ability) + (sheet.saves[ability] ? sheetProf(sheet) : 0);

/**
 * Proficiency counts as often as the skill is worth: with DEX 14, proficiency +3 and a worth of 2,
 * Stealth has 2 + 2 * 3 = 8. An override replaces that sum.
 */
export function skillBonus(sheet: CharacterSheet, skill: Skill): number {
  // An id that is not in SKILLS takes the ability of the first entry, so the destructuring has
  // something to read.
  const { ability } = SKILLS.find(({ id }) => id === skill) ?? SKILLS[0];
  const worth = sheet.skills[skill] ?? 0;
  return sheet.skillOverrides[skill] ?? mod(sheet, ability) + worth * sheetProf(sheet);
}

export const passivePerception = (sheet: CharacterSheet): number =>
  10 + skillBonus(sheet, "perception");

/**
 * The sheet's own bonus is added to the modifier, unlike the overrides for saves and skills, which
 * replace the result.
 */
export const initiativeBonus = (sheet: CharacterSheet): number =>
  mod(sheet, "dex") + sheet.initiativeBonus;

const spellMod = (sheet: CharacterSheet): number =>
  sheet.spellcasting.ability ? mod(sheet, sheet.spellcasting.ability) : 0;

/**
 * Built on the attack bonus so that the two cannot drift apart: with INT 18 and proficiency +3 the
 * attack is +7 and the DC 15. Without a spellcasting ability the modifier is 0.
 */
export const spellSaveDc = (sheet: CharacterSheet): number => 8 + spellAttackBonus(sheet);

export const spellAttackBonus = (sheet: CharacterSheet): number =>
  sheetProf(sheet) + spellMod(sheet);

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

/**
 * A negative amount becomes 0, so damage cannot heal and healing cannot hurt.
 */
const wholeAmount = (amount: number) => Math.max(0, Math.floor(amount));

/**
 * Halves and rounds down before it doubles: 7 points against a creature both resistant and
 * vulnerable make 3, then 6, not 7.
 */
function adjustedDamage(amount: number, mods: DamageMods = {}): number {
  if (mods.immune) return 0;
  const halved = mods.resist ? Math.floor(wholeAmount(amount) / 2) : wholeAmount(amount);
  return mods.vulnerable ? 2 * halved : halved;
}

/**
 * Temporary hit points go first: 12 damage against 10 hp and 5 temp absorbs 5, which leaves 3 hp
 * and 0 temp, with 12 taken. hp stops at 0, while taken keeps the full amount.
 */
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

/**
 * Counts from 0 if hp is below it, so healing 5 at -3 gives 5, and stops at max.
 */
export const heal = (hp: number, max: number, amount: number): number =>
  Math.min(max, Math.max(0, hp) + wholeAmount(amount));

export type HpState = "healthy" | "bloodied" | "defeated";

/** For whoever may know no more of a creature's health. */
export const HP_STATE_NAMES: Readonly<Record<HpState, string>> = {
  healthy: "Healthy",
  bloodied: "Bloodied",
  defeated: "Defeated",
};

/**
 * Exactly half counts as bloodied: 10 of 20. Where max is 0 there is no half to compare with, so
 * anything above 0 hp is healthy.
 */
export function hpState(value: number, max: number): HpState {
  if (value <= 0) return "defeated";
  return max > 0 && value <= max / 2 ? "bloodied" : "healthy";
}

/**
 * These three have exact binary values, so a lookup by number finds them.
 */
const FRACTIONS = new Map([
  [0.125, "1/8"],
  [0.25, "1/4"],
  [0.5, "1/2"],
]);

export const crLabel = (cr: number): string => FRACTIONS.get(cr) ?? String(cr);

/**
 * Goes by the label, as the table is keyed by text: 0.25 becomes "1/4" and gives 50. A rating that
 * the table lacks is worth 0.
 */
export const xpForCr = (cr: number): number => XP_BY_CR[crLabel(cr)] ?? 0;

const SIZE_CELLS = new Map<unknown, number>([
  ["large", 2],
  ["huge", 3],
  ["gargantuan", 4],
]);

/** How many cells of the map a creature is wide. */
export const sizeCells = (size: unknown): number => SIZE_CELLS.get(size) ?? 1;

/** Null at the last level. */
export const nextLevelXp = (level: number): number | null =>
  XP_FOR_LEVEL[Math.max(1, level)] ?? null;
