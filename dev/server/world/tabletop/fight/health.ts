// Wounds, and what heals them.
import type { Token } from "../../../../../bridge/records/tabletop/Token";
import { applyDamage, heal, hpState } from "../../../../../pages/tabletop/rules/numbers";
import type { CharacterSheet } from "../../../../../pages/tabletop/rules/sheet";
import type { Person } from "../../people";
import type { World } from "../../world";
import type { Campaign, KeptCharacter, KeptScene } from "../campaign";
import { putSheet } from "../characters";
import { characterOf } from "../sight";
import { putToken } from "../tokenNews";
import { findOwnToken } from "../tokens";
import { failSaves } from "./deathSaves";

/** What a blow has left of its target. */
export interface Wound {
  state: ReturnType<typeof hpState>;
  /**
   * Null when there is nothing to test: no concentration, no damage, or a target without a
   * character.
   */
  concentrationDc: number | null;
}

const UNHURT: Wound = { state: "healthy", concentrationDc: null };

const LEAST_DC = 10;

/** Temporary hit points go first. Whoever has none left at all is a failed death save nearer to the end. */
function woundSheet(
  { kind, sheet }: KeptCharacter,
  amount: number,
  isCrit: boolean,
): CharacterSheet {
  const { current, max, temp } = sheet.hp;
  // Resistances are not passed on here: a rolled attack has them counted in its amount already.
  const { hp: left, ...rest } = applyDamage(current, temp, amount);
  const next = { ...sheet, hp: { current: left, max, temp: rest.temp } };
  if (left > 0) return next;
  // Only a blow against somebody who was at 0 before counts. One that takes them from 5 to 0 costs
  // no death save yet.
  const isDying = current === 0 && kind === "pc" && rest.taken > 0;
  const deathSaves = isDying ? failSaves(sheet.deathSaves, isCrit ? 2 : 1) : sheet.deathSaves;
  // At 0 concentration ends, so hurtCharacter, which reads this sheet, asks for no test.
  return { ...next, deathSaves, concentration: null };
}

/** Sets the first bar of a token that stands for nobody else. */
function putBar(
  world: World,
  campaign: Campaign,
  scene: KeptScene,
  token: Token,
  change: (value: number, max: number) => number,
): Wound {
  const [bar, ...others] = token.bars;
  // A bar without a value can't be changed, so nothing is put and the target counts as healthy.
  if (bar?.value == null) return UNHURT;
  // Without a maximum there is no upper limit to healing.
  const value = change(bar.value, bar.max ?? Infinity);
  putToken(world, campaign, scene, { ...token, bars: [{ ...bar, value }, ...others] });
  return { state: hpState(value, bar.max ?? 0), concentrationDc: null };
}

export function hurtCharacter(
  world: World,
  campaign: Campaign,
  character: KeptCharacter,
  amount: number,
  isCrit = false,
): Wound {
  const sheet = woundSheet(character, amount, isCrit);
  putSheet(world, campaign, character, sheet);
  // Goes by the sheet after the blow: whoever has just dropped to 0 has nothing left to hold on
  // to.
  const isTested = sheet.concentration !== null && amount > 0;
  return {
    state: hpState(sheet.hp.current, sheet.hp.max),
    concentrationDc: isTested ? Math.max(LEAST_DC, Math.floor(amount / 2)) : null,
  };
}

export function hurt(
  world: World,
  campaign: Campaign,
  scene: KeptScene,
  token: Token,
  amount: number,
  isCrit = false,
): Wound {
  // A token with a character is wounded on the sheet, and only one without has its own bar
  // changed.
  const character = characterOf(campaign, token);
  return character
    ? hurtCharacter(world, campaign, character, amount, isCrit)
    : putBar(world, campaign, scene, token, (value) => applyDamage(value, 0, amount).hp);
}

/**
 * The triple from findOwnToken fills the campaign, scene and token of hurt. It is never a critical
 * hit, so it adds one failed death save at most.
 */
export const damageToken = (world: World, me: Person, id: string, amount: number): void =>
  void hurt(world, ...findOwnToken(world, me, id), amount);

export function healToken(world: World, me: Person, id: string, amount: number): void {
  const [campaign, scene, token] = findOwnToken(world, me, id);
  const character = characterOf(campaign, token);
  if (!character) {
    putBar(world, campaign, scene, token, (value, max) => heal(value, max, amount));
    return;
  }
  const { sheet } = character;
  // Only the current hit points change here; temporary ones and the maximum are carried over.
  const current = heal(sheet.hp.current, sheet.hp.max, amount);
  putSheet(world, campaign, character, { ...sheet, hp: { ...sheet.hp, current } });
}
