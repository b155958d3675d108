import { useLayoutEffect, useRef } from "react";
import { useBusy } from "../../../foundation/answers/useBusy";
import { Button } from "../../../foundation/controls/Button";
import { passFocusUp } from "../../../foundation/rows/passFocus";
import { rollDeathSave } from "../../basics/actions/deathSaves";
import { useCf, useCfStore } from "../../basics/cf";
import { characterBy } from "../../basics/sheets/sheetOf";
import { useSheet, useSheetEditor } from "../../basics/sheets/useSheetEditor";
import { Pips } from "../../table/Pips";
import styles from "./DeathSaves.module.css";

interface Props {
  characterId: string;
}

/** Only players' characters get a last chance. */
export function DeathSaves({ characterId }: Props) {
  const isPlayers = useCf(({ t }) => characterBy(t, characterId)?.kind === "pc");
  return isPlayers && <Saves characterId={characterId} />;
}

function Saves({ characterId }: Props) {
  const { canEdit } = useSheetEditor(characterId);
  const isDown = useSheet(characterId, ({ hp }) => hp.current <= 0);
  const saves = useSheet(characterId, ({ deathSaves }) => deathSaves);
  const { successes, failures, stable, dead } = saves;
  const isDying = isDown && !dead && !stable;
  const line = dead ? "Dead." : stable ? "Stable." : "Rolled here when you’re at 0 HP";
  return (
    <fieldset aria-label="Death saves" tabIndex={-1} className={styles.saves}>
      <span>Death saves</span>
      <p>
        Successes <Pips n={successes} tone="good" label="successes" />
      </p>
      <p>
        Failures <Pips n={failures} tone="bad" label="failures" />
      </p>
      {isDying && canEdit ? <RollButton characterId={characterId} /> : <span>{line}</span>}
    </fieldset>
  );
}

function RollButton({ characterId }: Props) {
  const cf = useCfStore();
  const { flush } = useSheetEditor(characterId);
  const [busy, run] = useBusy();
  const place = useRef<HTMLDivElement>(null);
  // The last save takes the button away: the keyboard goes on from beside it.
  useLayoutEffect(() => {
    const { current } = place;
    return () => {
      if (current?.contains(document.activeElement)) passFocusUp(current);
    };
  }, []);
  const roll = () =>
    run(async () => {
      const save = (await flush()) && (await rollDeathSave(cf, characterId));
      if (save) cf.getState().say(`Death save: ${save.outcome}.`);
    });
  return (
    <div ref={place}>
      {/* The second half of a double click would roll once more, after a quick answer. */}
      <Button small aria-busy={busy} onClick={({ detail }) => detail < 2 && void roll()}>
        Roll a death save
      </Button>
    </div>
  );
}
