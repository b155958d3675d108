// What a game master rolls for a creature from its stat block. Nobody else sees any of it.
import type { Character } from "../../../../bridge/records/tabletop/Character";
import { rollDice } from "../../basics/actions/rolling";
import { attackAs, hitLine, type Strike } from "../../basics/actions/striking";
import type { Cf, CfContextValue } from "../../basics/cf";
import { attackExpressions } from "../../rules/attacks";
import { hitPointFormula } from "../../rules/hitPoints";
import type { CharacterSheet, SheetAttack, SheetHp } from "../../rules/sheet";

export interface Creature {
  name: string;
  sheet: CharacterSheet;
  /** The monster of the rules that it is, or was made from. */
  slug: string | null;
  /** One of the campaign, where it is no mere monster of the rules. */
  character: Extract<Character, { full: true }> | null;
  /** Of a monster of the rules: the hit points that were rolled for those to come. */
  rerolled: number | null;
}

export const rollSecretly = (cf: Cf, { name, character }: Creature, what: string, dice: string) =>
  rollDice(cf, dice, { label: `${name}: ${what}`, characterId: character?.id, share: "gm" });

/** Null for a creature that is not on the map. */
export function tokenFor({ t, selectedId, tokenOf }: CfContextValue, { character }: Creature) {
  if (!character) return null;
  const isSelected = (token: { id: string; characterId: string | null }) =>
    token.id === selectedId && token.characterId === character.id;
  return tokenOf(character.id) ?? t.tokens.find(isSelected) ?? null;
}

function lineFor(strike: Strike): string | null {
  const { attack, isFar, hit } = strike;
  if (hit) return hitLine(strike);
  return hit === false ? `${attack} misses${isFar ? " (long range)" : ""}.` : null;
}

/** Ends with the answer to an attack; a plain roll keeps nobody from the next. */
export async function rollToHit(cf: Cf, creature: Creature, attack: SheetAttack): Promise<void> {
  const { character, sheet } = creature;
  const attacker = tokenFor(cf.getState(), creature);
  if (!character || !attacker) {
    const { toHit } = attackExpressions(sheet, attack);
    void rollSecretly(cf, creature, `${attack.name} to hit`, toHit);
    return;
  }
  await attackAs(cf, {
    characterId: character.id,
    attacker,
    attack,
    isSecret: true,
    tell: lineFor,
    fallback() {},
  });
}

export const fullHp = (points: number): SheetHp => ({ current: points, max: points, temp: 0 });

export const saveHp = (cf: Cf, id: string, points: number, tell: (message: string) => void) =>
  cf.getState().ctl.sheets.save(id, (sheet) => ({ ...sheet, hp: fullHp(points) }), tell);

/** At least one. Null when nothing was rolled. */
export async function rollHitPoints(cf: Cf, creature: Creature): Promise<number | null> {
  const formula = hitPointFormula(creature.sheet);
  const roll = formula && (await rollSecretly(cf, creature, "hit points", formula));
  return roll ? Math.max(1, roll.total) : null;
}

/** For one of the campaign: they stand on its sheet. */
export async function giveHitPoints(
  cf: Cf,
  { id, name }: Character,
  points: number,
): Promise<void> {
  const { say } = cf.getState();
  if (await saveHp(cf, id, points, say)) say(`${name} has ${points} hit points now.`);
}
