// Attacks from a character's sheet: through its token where it has one, else as plain rolls.
import { rollAs } from "../../basics/actions/rolling";
import { attackAs, attackerFor, strikeLine } from "../../basics/actions/striking";
import type { Cf, CfContextValue } from "../../basics/cf";
import { sheetBy } from "../../basics/sheets/sheetOf";
import { attackExpressions } from "../../rules/attacks";
import { MODE_WORDS, type RollMode, withD20 } from "../../rules/rollTexts";
import type { SheetAttack } from "../../rules/sheet";

const HOW_TO =
  "Tap a weapon’s to-hit, then click the token to attack. It rolls if they’re in range; a hit rolls damage and sends it to the game master.";

export function attackHint(table: CfContextValue, characterId: string): string {
  const attacker = attackerFor(table, characterId);
  const target = table.t.tokens.find(({ id }) => id === table.targetId && id !== attacker?.id);
  if (!attacker || !target) return HOW_TO;
  return `Attacking ${target.name || "the target"}. Tap to hit: a hit rolls damage and sends it to the game master.`;
}

/** Ends with the answer to an attack; a plain roll keeps nobody from the next. */
export function rollToHit(cf: Cf, characterId: string, attack: SheetAttack, rollWith: RollMode) {
  const table = cf.getState();
  return attackAs(cf, {
    characterId,
    attacker: attackerFor(table, characterId),
    attack,
    rollWith,
    isSecret: false,
    tell: (strike) => strikeLine(strike, table.isGm),
    fallback() {
      const { toHit } = attackExpressions(sheetBy(cf.getState().t, characterId), attack);
      const what = `${attack.name} to hit${MODE_WORDS[rollWith]}`;
      void rollAs(cf, characterId, withD20(toHit, rollWith), what);
    },
  });
}

export function rollDamage(cf: Cf, characterId: string, attack: SheetAttack) {
  const { damage } = attackExpressions(sheetBy(cf.getState().t, characterId), attack);
  return rollAs(cf, characterId, damage, `${attack.name} damage`);
}
