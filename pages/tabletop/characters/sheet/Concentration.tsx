import { Button } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { passFocusUp } from "../../../foundation/rows/passFocus";
import { CfIcon } from "../../basics/icons";
import { useSheet, useSheetEditor } from "../../basics/sheets/useSheetEditor";
import styles from "./sheetWindow.module.css";

/** The spell that its character holds on to. */
export function Concentration({ characterId }: { characterId: string }) {
  const spell = useSheet(characterId, ({ concentration }) => concentration);
  const { canEdit, change } = useSheetEditor(characterId);
  if (!spell) return null;
  return (
    <div className={styles.concentration}>
      <CfIcon name="target" size={18} />
      <p role="status">
        Concentrating on{" "}
        <strong>
          <EmojiText text={spell} />
        </strong>
        <span> · taking damage asks for a Constitution save</span>
      </p>
      {canEdit && (
        <Button
          look="quiet"
          small
          onClick={({ currentTarget }) => {
            passFocusUp(currentTarget);
            change((sheet) => ({ ...sheet, concentration: null }));
          }}
        >
          End
        </Button>
      )}
    </div>
  );
}
