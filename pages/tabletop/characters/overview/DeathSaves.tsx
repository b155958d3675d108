import { Button } from "../../../foundation/controls/Button";
import { rollDeathSave } from "../../basics/actions/deathSaves";
import { useCf, useCfStore } from "../../basics/cf";
import { characterBy } from "../../basics/sheets/sheetOf";
import { useSheet, useSheetEditor } from "../../basics/sheets/useSheetEditor";
import { useWorkOn } from "../../basics/useWorkOn";
import { Pips } from "../../table/Pips";
import styles from "./DeathSaves.module.css";
import { useFocusUpAtEnd } from "./useFocusUpAtEnd";

interface Props {
  characterId: string;
}

/**
 * Only players' characters get a last chance. Without hit points nothing matters more, so it stands above
 * all else then: drawn with `isDown` there, and without it where it waits.
 */
export function DeathSaves({ characterId, isDown = false }: Props & { isDown?: boolean }) {
  const isPlayers = useCf(({ t }) => characterBy(t, characterId)?.kind === "pc");
  const isHere = useSheet(characterId, ({ hp }) => hp.current <= 0 === isDown);
  return isPlayers && isHere && <Saves characterId={characterId} isDown={isDown} />;
}

function Saves({ characterId, isDown }: Props & { isDown: boolean }) {
  const { canEdit } = useSheetEditor(characterId);
  const saves = useSheet(characterId, ({ deathSaves }) => deathSaves);
  const box = useFocusUpAtEnd<HTMLFieldSetElement>();
  const { successes, failures, stable, dead } = saves;
  const isDying = isDown && !dead && !stable;
  const line = dead ? "Dead." : stable ? "Stable." : "Rolled here when you’re at 0 HP";
  return (
    <fieldset
      ref={box}
      aria-label="Death saves"
      tabIndex={-1}
      className={styles.saves}
      data-down={isDown}
    >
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
  const { busy, rests, run } = useWorkOn(characterId);
  const box = useFocusUpAtEnd<HTMLDivElement>();
  const roll = () =>
    run(async () => {
      const save = await rollDeathSave(cf, characterId);
      if (save) cf.getState().say(`Death save: ${save.outcome}.`);
    });
  return (
    <div ref={box}>
      {/* The second half of a double click would roll once more, after a quick answer. */}
      <Button
        small
        aria-busy={busy}
        disabled={rests && !busy}
        onClick={({ detail }) => detail < 2 && void roll()}
      >
        Roll a death save
      </Button>
    </div>
  );
}
