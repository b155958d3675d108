// Wounds, and what heals them.
import type { Token } from "../../../../bridge/records/tabletop/Token";
import { applyDamage, heal, hpState } from "../../../../pages/tabletop/rules/numbers";
import type { CharacterSheet } from "../../../../pages/tabletop/rules/sheet";
import type { Person } from "../people";
import { forbidden } from "../refusal";
import type { World } from "../world";
import type { Campaign, KeptCharacter, KeptScene } from "./campaign";
import { putSheet } from "./characters";
import { failSaves } from "./deathSaves";
import { controls } from "./sight";
import { findToken, putToken } from "./tokens";

/** What a blow has left of its target. */
export interface Wound {
  state: ReturnType<typeof hpState>;
  /**
   * Null when there is no concentration to test.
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
  // These are the values before the blow; whether somebody was already down is judged by them
  // further on.
  const { current, max, temp } = sheet.hp;
  const { hp: left, ...rest } = applyDamage(current, temp, amount);
  const next = { ...sheet, hp: { current: left, max, temp: rest.temp } };
  if (left > 0) return next;
  // The blow that brings a character from 5 to 0 adds no failed save; only one that lands at 0 and
  // takes something does. A critical hit then counts as two.
  const isDying = current === 0 && kind === "pc" && rest.taken > 0;
  const deathSaves = isDying ? failSaves(sheet.deathSaves, isCrit ? 2 : 1) : sheet.deathSaves;
  // Reached only with no hit points left, which also ends concentration.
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
  // A token without a first bar, or with no value in it, is left as it is and counts as healthy.
  if (bar?.value == null) return UNHURT;
  // Without a maximum there is no upper limit to what change may set.
  const value = change(bar.value, bar.max ?? Infinity);
  putToken(world, campaign, scene, { ...token, bars: [{ ...bar, value }, ...others] });
  return { state: hpState(value, bar.max ?? 0), concentrationDc: null };
}

/**
 * Asks nobody for permission: callers settle that first, as damageToken does with findOwn. A token
 * with a character is hurt through the sheet, any other through its first bar, which knows no
 * temporary hit points.
 */
export function hurt(
  world: World,
  campaign: Campaign,
  scene: KeptScene,
  token: Token,
  amount: number,
  isCrit = false,
): Wound {
  const character = campaign.characters.get(token.characterId ?? "");
  if (!character)
    return putBar(world, campaign, scene, token, (value) => applyDamage(value, 0, amount).hp);
  const sheet = woundSheet(character, amount, isCrit);
  putSheet(world, campaign, character, sheet);
  // Looks at the sheet after the blow, where woundSheet has already cleared the concentration of
  // whoever dropped to 0, so they are not tested. For the others, 15 damage gives 7, raised to 10,
  // and 30 damage gives 15.
  const isTested = sheet.concentration !== null && amount > 0;
  return {
    state: hpState(sheet.hp.current, sheet.hp.max),
    concentrationDc: isTested ? Math.max(LEAST_DC, Math.floor(amount / 2)) : null,
  };
}

/**
 * Returns campaign, scene and token in the order in which hurt takes them, so damageToken can
 * spread the result.
 */
function findOwn(world: World, me: Person, id: string) {
  const found = findToken(world, me, id);
  const [campaign, , token] = found;
  if (!controls(campaign, me, token)) throw forbidden("That token isn't yours.");
  return found;
}

export const damageToken = (world: World, me: Person, id: string, amount: number): void =>
  void hurt(world, ...findOwn(world, me, id), amount);

export function healToken(world: World, me: Person, id: string, amount: number): void {
  const [campaign, scene, token] = findOwn(world, me, id);
  const character = campaign.characters.get(token.characterId ?? "");
  if (!character) {
    putBar(world, campaign, scene, token, (value, max) => heal(value, max, amount));
    return;
  }
  const { sheet } = character;
  const current = heal(sheet.hp.current, sheet.hp.max, amount);
  // Only the current hit points are replaced; the maximum and the temporary ones are carried over.
  putSheet(world, campaign, character, { ...sheet, hp: { ...sheet.hp, current } });
}
