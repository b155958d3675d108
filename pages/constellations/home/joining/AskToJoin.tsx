import { type SubmitEvent, useId } from "react";
import type { DirectoryEntry } from "../../../../bridge/records/constellations/Joining";
import { useDraft } from "../../../foundation/answers/drafts";
import { useBusy } from "../../../foundation/answers/useBusy";
import { Button } from "../../../foundation/controls/Button";
import { TextArea } from "../../../foundation/controls/Field";
import { Note } from "../../../foundation/controls/Note";
import { DialogActions, DialogTitle } from "../../../foundation/dialogs/Dialog";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { useProblem } from "../../../foundation/useProblem";
import { JOIN_REQUEST_NOTE_MAX } from "../../basics/choices";
import { joinConstellation } from "../../basics/ways/joining";
import styles from "./form.module.css";
import { StarryDialog } from "./StarryDialog";

interface Props {
  entry: DirectoryEntry;
  onClose: () => void;
}

/** For a constellation where a moderator lets people in. */
export function AskToJoin({ entry, onClose }: Props) {
  const titleId = useId();
  const draft = useDraft({ note: "" }, `request to join ${entry.id}`);
  const { note } = draft.fields;
  const { problem, tell } = useProblem();
  const [busy, run] = useBusy();

  function submit(event: SubmitEvent): void {
    event.preventDefault();
    void run(() => draft.whileSending(joinConstellation(entry, { note: note.trim(), tell })));
  }

  return (
    <StarryDialog aria-labelledby={titleId} width={480} onClose={onClose}>
      <form className={styles.form} onSubmit={submit}>
        <div className={styles.fields}>
          <header className={styles.head}>
            <DialogTitle id={titleId}>
              <EmojiText text={`Ask to join ${entry.name}`} />
            </DialogTitle>
            <p>A moderator lets people in. Say hi and why you'd like to join (optional).</p>
          </header>
          <TextArea
            label="Note"
            rows={4}
            data-autofocus
            data-written={draft.isWritten}
            maxLength={JOIN_REQUEST_NOTE_MAX}
            // What is on its way can't be written on.
            readOnly={busy}
            value={note}
            onChange={(note) => draft.change({ note })}
          />
        </div>
        <footer className={styles.foot}>
          {problem && <Note text={problem} />}
          <DialogActions>
            <Button look="quiet" onClick={onClose}>
              Cancel
            </Button>
            <Button type="submit" disabled={busy} aria-busy={busy}>
              {busy ? "Sending…" : "Ask to join"}
            </Button>
          </DialogActions>
        </footer>
      </form>
    </StarryDialog>
  );
}
