/*
 * Lets the game master settle each pending hit: apply it, apply another amount, or skip it.
 * ApprovalBox takes the list from the table's state and shows the first few as HitRows, and it
 * remembers which row is having its amount changed. A HitRow sends its decision through
 * decideDamage, and useOnce guards its buttons. A decided hit leaves the screen when it leaves
 * t.pending, not when a button is pressed.
 */
import { useId, useState } from "react";
import type { PendingDamage } from "../../../../bridge/records/tabletop/Combat";
import { Button } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { passFocusUp } from "../../../foundation/rows/passFocus";
import { useOnce } from "../../../foundation/rows/useOnce";
import { type Decision, decideDamage } from "../../basics/actions/damage";
import { useCf, useCfStore } from "../../basics/cf";
import { MapCard } from "../MapCard";
import styles from "./ApprovalBox.module.css";
import { ChangedAmount } from "./ChangedAmount";

const SHOWN_MAX = 3;

/** The hits that wait for the game master. Their place stays: what comes into it is read out. */
export function ApprovalBox() {
  const pending = useCf(({ t }) => t.pending);
  // One id for the whole list, so opening a second row closes the first. When the hit leaves the
  // list, no row matches the id any more and nothing needs resetting.
  const [changingId, setChangingId] = useState<string | null>(null);
  // With 5 hits waiting this is 2 and the card says "2 more waiting"; with 3 or fewer it is zero
  // or below, and the line stays away.
  const more = pending.length - SHOWN_MAX;
  return (
    <div className={styles.place} aria-live="polite" tabIndex={-1}>
      {pending.length > 0 && (
        <MapCard aria-label="Damage waiting for you">
          <p className={styles.kicker}>Game master</p>
          <ul className={styles.hits}>
            {pending.slice(0, SHOWN_MAX).map((hit) => (
              <HitRow
                key={hit.id}
                hit={hit}
                isChanging={hit.id === changingId}
                onChanging={(isChanging) => setChangingId(isChanging ? hit.id : null)}
              />
            ))}
          </ul>
          {more > 0 && <p className={styles.more}>{more} more waiting</p>}
        </MapCard>
      )}
    </div>
  );
}

interface Props {
  hit: PendingDamage;
  isChanging: boolean;
  onChanging: (isChanging: boolean) => void;
}

function HitRow({ hit, isChanging, onChanging }: Props) {
  const cf = useCfStore();
  // Names the group of buttons after its question, since each row has an "Apply" and a "Skip" that
  // sound alike.
  const question = useId();
  const { once, busy, run } = useOnce();
  // Gives back a function, so nothing is sent until once or run calls it.
  const decide = (decision: Decision) => () => decideDamage(cf, hit.id, decision);
  return (
    <li>
      <Question id={question} hit={hit} />
      {isChanging ? (
        <ChangedAmount
          amount={hit.amount}
          busy={busy}
          onApply={(form, amount) => {
            // Done while the form still stands, because focus inside it would be lost when the row
            // goes.
            passFocusUp(form);
            void run(decide({ op: "apply", amount }));
          }}
          onBack={(button) => {
            passFocusUp(button);
            onChanging(false);
          }}
        />
      ) : (
        <fieldset aria-labelledby={question} className={styles.buttons}>
          <Button small {...once(decide({ op: "apply" }))}>
            Apply
          </Button>
          <Button small look="quiet" disabled={busy} onClick={() => onChanging(true)}>
            Change amount
          </Button>
          <Button small look="quiet" {...once(decide({ op: "skip" }))}>
            Skip
          </Button>
        </fieldset>
      )}
    </li>
  );
}

function Question({ id, hit }: Pick<Props, "hit"> & { id: string }) {
  const { amount, damageType, crit } = hit;
  const target = useNameOf(hit.targetTokenId);
  const attacker = useNameOf(hit.attackerTokenId);
  return (
    <p id={id}>
      {crit && <strong>Critical! </strong>}
      Apply <b>{amount}</b> {damageType && `${damageType} `}damage to <EmojiText text={target} />{" "}
      <small>
        from <EmojiText text={attacker} />?
      </small>
    </p>
  );
}

const useNameOf = (tokenId: string | null) =>
  useCf(({ t }) => {
    if (tokenId === null) return "someone";
    // With || an empty name also reads "a token", as does a token that is not on this table's
    // list.
    return t.tokens.find(({ id }) => id === tokenId)?.name || "a token";
  });
