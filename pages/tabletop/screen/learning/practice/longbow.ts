// Lyra's attack. Only here do the dice fall on this computer.
import type { Token } from "../../../../../bridge/records/tabletop/Token";
import type { HitEffect } from "../../../basics/cues";
import { GOBLIN_HEALTH, goblinBars, LYRA } from "./room";

const TO_HIT = 5;
const ARMOR_CLASS = 15;
const DAMAGE = 3;
const BLOODIED = 3;
const KEPT = 5;

export interface Fight {
  tokens: Token[];
  hits: HitEffect[];
  /** Those before the last hit. */
  prevBars: ReadonlyMap<string, Token["bars"]>;
  message: string;
}

export interface Dice {
  d20: number;
  d8: number;
}

const die = (sides: number) => 1 + Math.floor(Math.random() * sides);
export const rollDice = (): Dice => ({ d20: die(20), d8: die(8) });

function outcome(total: number, damage: number, left: number, isCritical: boolean): string {
  if (damage === 0) return `Longbow ${total} misses (AC ${ARMOR_CLASS}).`;
  const hit = `Longbow ${total} hits (AC ${ARMOR_CLASS}): ${damage} piercing.`;
  return `${isCritical ? "Natural 20! " : ""}${hit}${left === 0 ? " The goblin falls." : ""}`;
}

export function shootAt(fight: Fight, targetId: string | null, { d20, d8 }: Dice): Fight | null {
  const target = fight.tokens.find(({ id }) => id === targetId && id !== LYRA);
  if (!target) return null;
  const total = d20 + TO_HIT;
  const isCritical = d20 === 20;
  const isHit = isCritical || (d20 !== 1 && total >= ARMOR_CLASS);
  const damage = isHit ? d8 * (isCritical ? 2 : 1) + DAMAGE : 0;
  const left = Math.max(0, (target.bars[0]?.value ?? GOBLIN_HEALTH) - damage);
  const effect: HitEffect = {
    id: (fight.hits.at(-1)?.id ?? 0) + 1,
    at: performance.now(),
    hit: {
      attackerTokenId: LYRA,
      targetTokenId: target.id,
      kind: "ranged",
      miss: !isHit,
      crit: isCritical,
      amount: damage,
      amountHidden: false,
      defeated: left === 0,
      bloodied: left > 0 && left <= BLOODIED,
      concentrationDc: null,
    },
  };
  return {
    tokens: fight.tokens.map((token) =>
      token === target ? { ...token, bars: goblinBars(left) } : token,
    ),
    hits: [...fight.hits, effect].slice(-KEPT),
    prevBars: new Map(fight.prevBars).set(target.id, target.bars),
    message: outcome(total, damage, left, isCritical),
  };
}
