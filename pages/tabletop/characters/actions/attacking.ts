// Attacks from a character's sheet: through its token where it has one, else as plain rolls.
import type { Token } from "../../../../bridge/records/tabletop/Token";
import { rollDice } from "../../basics/actions/rolling";
import { attackAs, leftToGmLine, missLine, type Strike } from "../../basics/actions/striking";
import type { Cf, CfContextValue } from "../../basics/cf";
import { characterBy, sheetBy } from "../../basics/sheets/sheetOf";
import { attackExpressions } from "../../rules/attacks";
import { MODE_WORDS, type RollMode, withD20 } from "../../rules/rollTexts";
import type { SheetAttack } from "../../rules/sheet";

/** The game master lets a character without a token strike by the one that is selected. */
export function attackerFor(
  { t, isGm, selectedId, tokenOf }: CfContextValue,
  characterId: string,
): Token | null {
  const selected = isGm ? t.tokens.find(({ id }) => id === selectedId) : null;
  return tokenOf(characterId) ?? selected ?? null;
}

const HOW_TO =
  "Tap a weapon’s to-hit, then click the token to attack. It rolls if they’re in range; a hit rolls damage and sends it to the game master.";

export function attackHint(table: CfContextValue, characterId: string): string {
  const attacker = attackerFor(table, characterId);
  const target = table.t.tokens.find(({ id }) => id === table.targetId && id !== attacker?.id);
  if (!attacker || !target) return HOW_TO;
  return `Attacking ${target.name || "the target"}. Tap to hit: a hit rolls damage and sends it to the game master.`;
}

function lineFor(strike: Strike, isGm: boolean): string | null {
  if (strike.hit === false) return missLine(strike);
  return strike.hit && strike.isLeftToGm && !isGm ? leftToGmLine(strike) : null;
}

const rollFor = (cf: Cf, characterId: string, what: string, dice: string) => {
  const name = characterBy(cf.getState().t, characterId)?.name ?? "";
  return rollDice(cf, dice, { label: `${name}: ${what}`, characterId });
};

/** Ends with the answer to an attack; a plain roll keeps nobody from the next. */
export function rollToHit(cf: Cf, characterId: string, attack: SheetAttack, rollWith: RollMode) {
  const table = cf.getState();
  return attackAs(cf, {
    characterId,
    attacker: attackerFor(table, characterId),
    attack,
    rollWith,
    isSecret: false,
    tell: (strike) => lineFor(strike, table.isGm),
    fallback() {
      const { toHit } = attackExpressions(sheetBy(cf.getState().t, characterId), attack);
      const what = `${attack.name} to hit${MODE_WORDS[rollWith]}`;
      void rollFor(cf, characterId, what, withD20(toHit, rollWith));
    },
  });
}

export function rollDamage(cf: Cf, characterId: string, attack: SheetAttack) {
  const { damage } = attackExpressions(sheetBy(cf.getState().t, characterId), attack);
  return rollFor(cf, characterId, `${attack.name} damage`, damage);
}
