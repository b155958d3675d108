import { useBusy } from "../../../foundation/answers/useBusy";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { rollDice } from "../../basics/actions/rolling";
import { attackAs, leftToGmLine, missLine, type Strike } from "../../basics/actions/striking";
import { type CfContextValue, useCf, useCfStore } from "../../basics/cf";
import { CfIcon } from "../../basics/icons";
import { sheetBy } from "../../basics/sheets/sheetOf";
import { useSheet } from "../../basics/sheets/useSheetEditor";
import { attackExpressions, type ShownAttack, withTwoHanded } from "../../rules/attacks";
import { useWho } from "../useWho";
import styles from "./ShortAttacks.module.css";

/** Monsters without a token strike by whichever the game master has selected. */
const attackerOf = ({ t, isGm, selectedId, tokenOf }: CfContextValue, characterId: string) =>
  tokenOf(characterId) ?? (isGm ? (t.tokens.find(({ id }) => id === selectedId) ?? null) : null);

function hintFor(cf: CfContextValue, characterId: string): string {
  const target = cf.t.tokens.find(({ id }) => id === cf.targetId);
  return target && attackerOf(cf, characterId)
    ? `Attacking ${target.name || "the target"} (double-click another token to change).`
    : "Click a weapon, then the token to attack: it rolls if they’re in range. Double-click your own token for its card.";
}

function lineFor(strike: Strike, isGm: boolean): string | null {
  if (strike.hit === false) return missLine(strike);
  return strike.hit && strike.isLeftToGm && !isGm ? leftToGmLine(strike) : null;
}

/** What its character can hit with. */
export function ShortAttacks({ characterId }: { characterId: string }) {
  const cf = useCfStore();
  const { name, kind } = useWho(characterId);
  const attacks = useSheet(characterId, (sheet) => sheet.attacks);
  const hint = useCf((table) => hintFor(table, characterId));
  const [busy, run] = useBusy();
  const isSecret = kind === "npc";

  async function rollBoth(attack: ShownAttack): Promise<void> {
    const { toHit, damage } = attackExpressions(sheetBy(cf.getState().t, characterId), attack);
    const share = isSecret ? "gm" : undefined;
    await rollDice(cf, toHit, { label: `${name}: ${attack.name} to hit`, characterId, share });
    await rollDice(cf, damage, { label: `${name}: ${attack.name} damage`, characterId, share });
  }

  const strike = (attack: ShownAttack) =>
    attackAs(cf, {
      characterId,
      attacker: attackerOf(cf.getState(), characterId),
      attack,
      isSecret,
      tell: (result) => lineFor(result, cf.getState().isGm),
      fallback: () => rollBoth(attack),
    });
  return (
    <>
      <div>
        <h3>Actions</h3>
        <p>{hint}</p>
      </div>
      {attacks.length === 0 && <p>No attacks yet: add them in the full sheet (Actions).</p>}
      <ul aria-label="Actions" className={styles.attacks}>
        {withTwoHanded(attacks).map((attack) => (
          <li key={attack.id}>
            <Attack
              characterId={characterId}
              attack={attack}
              busy={busy}
              onPress={() => void run(() => strike(attack))}
            />
          </li>
        ))}
      </ul>
    </>
  );
}

interface Props {
  characterId: string;
  attack: ShownAttack;
  busy: boolean;
  onPress: () => void;
}

/** The second half of a double click would strike once more. */
function Attack({ characterId, attack, busy, onPress }: Props) {
  const toHit = useSheet(characterId, (sheet) => attackExpressions(sheet, attack).toHit);
  const damage = useSheet(characterId, (sheet) => attackExpressions(sheet, attack).damage);
  return (
    <button type="button" aria-disabled={busy} onClick={({ detail }) => detail < 2 && onPress()}>
      <span>
        <EmojiText text={attack.name} />
      </span>{" "}
      <b>{toHit.replace(/^1d20/, "") || "+0"}</b> <code>{damage}</code>
      <CfIcon name="dice" size={16} />
    </button>
  );
}
