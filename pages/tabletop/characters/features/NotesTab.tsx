import { TextBox } from "../../basics/boxes";
import { useSheet, useSheetEditor } from "../../basics/sheets/useSheetEditor";
import { SHEET_LIMITS } from "../../rules/sheet";
import { Section } from "../Section";
import { Details } from "./Details";
import styles from "./NotesTab.module.css";

interface Props {
  characterId: string;
}

export const NotesTab = ({ characterId }: Props) => (
  <div className={styles.tab}>
    <Details characterId={characterId} />
    <Section title="Notes">
      <Notes characterId={characterId} />
    </Section>
  </div>
);

function Notes({ characterId }: Props) {
  const { canEdit, change } = useSheetEditor(characterId);
  const notes = useSheet(characterId, (sheet) => sheet.notes);
  return (
    <TextBox
      multiline
      label="Notes"
      placeholder="Backstory, allies, the map to the crypt…"
      maxLength={SHEET_LIMITS.notes}
      disabled={!canEdit}
      className={styles.notes}
      value={notes}
      onChange={(next) => change((sheet) => ({ ...sheet, notes: next }))}
    />
  );
}
