/*
 * Shows the attacks on the sheet of a token's character as buttons, and strikes with the one that
 * is pressed. The character is found through the token's characterId, and its sheet gives both the
 * list and the dice on each button. attackAs does the striking and gets a function that words the
 * result for whoever is looking.
 */
import type { Token } from "../../../../bridge/records/tabletop/Token";
import { useBusy } from "../../../foundation/answers/useBusy";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { attackAs, hitLine, strikeLine } from "../../basics/actions/striking";
import { useCf, useCfStore } from "../../basics/cf";
import { sheetOf } from "../../basics/sheets/sheetOf";
import { attackExpressions, type ShownAttack, withTwoHanded } from "../../rules/attacks";
import type { CharacterSheet } from "../../rules/sheet";
import styles from "./TokenAttacks.module.css";

const ATTACKS_MAX = 8;

/** A button for each attack of whom a token stands for. */
export function TokenAttacks({ token }: { token: Token }) {
  const cf = useCfStore();
  const character = useCf(({ t }) => t.characters.find(({ id }) => id === token.characterId));
  const isGm = useCf((table) => table.isGm);
  const [busy, run] = useBusy();
  const sheet = sheetOf(character);
  // The cut comes after withTwoHanded, so the limit counts the buttons shown and not the attacks
  // on the sheet.
  const attacks = withTwoHanded(sheet?.attacks ?? []).slice(0, ATTACKS_MAX);
  // Must stay below the hooks above, which React needs to run in the same order at each render.
  if (!character || !sheet || attacks.length === 0) return null;

  const attackBy = (attack: ShownAttack) =>
    run(() =>
      attackAs(cf, {
        characterId: character.id,
        attacker: token,
        attack,
        isSecret: character.kind === "npc",
        // A game master's hit is worded by hitLine; a game master's miss, and whatever a player
        // gets, by strikeLine, which is told who asks.
        tell: (strike) => (strike.hit && isGm ? hitLine(strike) : strikeLine(strike, isGm)),
        fallback() {},
      }),
    );
  return (
    <fieldset aria-label="Attacks" className={styles.attacks}>
      {attacks.map((attack) => (
        <AttackButton
          key={attack.id}
          attack={attack}
          sheet={sheet}
          busy={busy}
          onAttack={() => void attackBy(attack)}
        />
      ))}
    </fieldset>
  );
}

interface Props {
  attack: ShownAttack;
  sheet: CharacterSheet;
  busy: boolean;
  onAttack: () => void;
}

/** The second half of a double click would strike once more. */
function AttackButton({ attack, sheet, busy, onAttack }: Props) {
  const { name } = attack;
  // The d20 is left off the button: "1d20+5" reads "+5", and a bare "1d20" leaves nothing and
  // reads "+0".
  const { toHit, damage } = attackExpressions(sheet, attack);
  return (
    <button
      type="button"
      title={`${name}: pick it, then click the token to attack`}
      aria-disabled={busy}
      className={styles.attack}
      onClick={({ detail }) => detail < 2 && onAttack()}
    >
      <span>
        <EmojiText text={name} />
      </span>
      <span className={styles.dice}>
        <b>{toHit.replace(/^1d20/, "") || "+0"}</b> {damage}
      </span>
    </button>
  );
}
