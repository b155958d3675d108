import { useBusy } from "../../foundation/answers/useBusy";
import { useFocusBack } from "../../foundation/useFocusBack";
import { useCfStore } from "../basics/cf";
import { CfIcon } from "../basics/icons";
import { Portrait } from "../basics/Portrait";
import { useSheetEditor } from "../basics/sheets/useSheetEditor";
import { changePortrait } from "./changePortrait";
import styles from "./SheetPortrait.module.css";
import { useWho } from "./useWho";

interface Props {
  characterId: string;
  size: number;
  ring: "good" | "danger";
  /** Names the button for another picture, which only some people have. */
  change: string;
}

/** The face of a sheet. */
export function SheetPortrait({ characterId, size, ring, change }: Props) {
  const cf = useCfStore();
  const who = useWho(characterId);
  const { canEdit, patchChar } = useSheetEditor(characterId);
  const [busy, run] = useBusy();
  const ref = useFocusBack(busy);
  return (
    <div className={styles.face}>
      <Portrait character={who} size={size} ring={ring} />
      {canEdit && (
        <button
          ref={ref}
          type="button"
          aria-label={change}
          title={change}
          disabled={busy}
          aria-busy={busy}
          onClick={() => void run(() => changePortrait(cf, characterId, patchChar))}
        >
          <CfIcon name="image" size={14} />
        </button>
      )}
    </div>
  );
}
