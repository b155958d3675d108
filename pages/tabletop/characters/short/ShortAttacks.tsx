import { useBusy } from "../../../foundation/answers/useBusy";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { rollAs } from "../../basics/actions/rolling";
import { attackAs, attackerFor, strikeLine } from "../../basics/actions/striking";
import { type CfContextValue, useCf, useCfStore } from "../../basics/cf";
import { CfIcon } from "../../basics/icons";
import { sheetBy } from "../../basics/sheets/sheetOf";
import { useSheet } from "../../basics/sheets/useSheetEditor";
import { attackExpressions, type ShownAttack, withTwoHanded } from "../../rules/attacks";
import { useWho } from "../useWho";
import styles from "./ShortAttacks.module.css";

function hintFor(cf: CfContextValue, characterId: string): string {
  const target = cf.t.tokens.find(({ id }) => id === cf.targetId);
  return target && attackerFor(cf, characterId)
    ? `Attacking ${target.name || "the target"} (double-click another token to change).`
    : "Click a weapon, then the token to attack: it rolls if they’re in range. Double-click your own token for its card.";
}

/** What its character can hit with. */
export function ShortAttacks({ characterId }: { characterId: string }) {
  const cf = useCfStore();
  const isSecret = useWho(characterId).kind === "npc";
  const attacks = useSheet(characterId, (sheet) => sheet.attacks);
  const hint = useCf((table) => hintFor(table, characterId));
  const [busy, run] = useBusy();

  async function rollBoth(attack: ShownAttack): Promise<void> {
    const { toHit, damage } = attackExpressions(sheetBy(cf.getState().t, characterId), attack);
    const share = isSecret ? "gm" : undefined;
    await rollAs(cf, characterId, toHit, `${attack.name} to hit`, share);
    await rollAs(cf, characterId, damage, `${attack.name} damage`, share);
  }

  const strike = (attack: ShownAttack) =>
    attackAs(cf, {
      characterId,
      attacker: attackerFor(cf.getState(), characterId),
      attack,
      isSecret,
      tell: (result) => strikeLine(result, cf.getState().isGm),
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
