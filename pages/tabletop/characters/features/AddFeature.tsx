import { type SubmitEvent, useState } from "react";
import { Button } from "../../../foundation/controls/Button";
import { useCfStore } from "../../basics/cf";
import { pieceId } from "../../basics/ids";
import { sheetBy } from "../../basics/sheets/sheetOf";
import { useSheetEditor } from "../../basics/sheets/useSheetEditor";
import { SHEET_LIMITS } from "../../rules/sheet";
import { LineBox } from "../../table/LineBox";
import styles from "./AddFeature.module.css";
import { FEATURE_NAME_MAX } from "./featureEdits";

export function AddFeature({ characterId }: { characterId: string }) {
  const cf = useCfStore();
  const { change } = useSheetEditor(characterId);
  const [typed, setTyped] = useState("");
  const name = typed.trim();

  function add(event: SubmitEvent): void {
    event.preventDefault();
    if (!name) return;
    const { t, say } = cf.getState();
    // The server would drop one more without a word.
    if (sheetBy(t, characterId).features.length >= SHEET_LIMITS.features) {
      say(`A sheet holds ${SHEET_LIMITS.features} features.`);
      return;
    }
    const feature = { id: pieceId("f"), name, text: "" };
    change((sheet) => ({ ...sheet, features: [...sheet.features, feature] }));
    setTyped("");
  }

  return (
    <form className={styles.add} onSubmit={add}>
      <LineBox
        label="New feature name"
        placeholder="Add a feature (Favored Enemy)"
        maxLength={FEATURE_NAME_MAX}
        data-written={name !== ""}
        value={typed}
        onChange={setTyped}
      />
      <Button type="submit" look="quiet" small>
        Add
      </Button>
    </form>
  );
}
