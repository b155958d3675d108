/*
 * Puts a question with two buttons into a modal `Dialog`. "Cancel", Escape and a press on the
 * backdrop all end in `onCancel`. Nothing here closes the box: it stays until its owner stops
 * drawing it.
 */
import { useId } from "react";
import { Button } from "../controls/Button";
import { EmojiText } from "../emoji/EmojiText";
import styles from "./ConfirmDialog.module.css";
import { Dialog, DialogActions, DialogTitle } from "./Dialog";

interface Props {
  title: string;
  message: string;
  /**
   * Stands below the message, but is not part of the description that `aria-describedby` points
   * to.
   */
  note?: string;
  confirmLabel: string;
  /**
   * Changes only the look of the confirm button.
   */
  danger?: boolean;
  /** The action is under way. It can still be cancelled. */
  busy?: boolean;
  onConfirm: () => void;
  onCancel: () => void;
}

/** Asks before something is done. "Cancel" has the focus, so a stray Enter does no harm. */
export function ConfirmDialog(props: Props) {
  const { title, message, note, confirmLabel, danger, busy, onConfirm, onCancel } = props;
  const id = useId();
  // No control has `data-autofocus`, so the focus goes to the first one: "Cancel" has to stay
  // ahead of the confirm button.
  return (
    <Dialog
      role="alertdialog"
      aria-labelledby={`${id}-title`}
      aria-describedby={`${id}-message`}
      onClose={onCancel}
    >
      <DialogTitle id={`${id}-title`}>
        <EmojiText text={title} />
      </DialogTitle>
      <p id={`${id}-message`} className={styles.message}>
        <EmojiText text={message} />
      </p>
      {note && <p className={styles.note}>{note}</p>}
      <DialogActions>
        <Button look="quiet" onClick={onCancel}>
          Cancel
        </Button>
        <Button
          look={danger ? "danger" : "glow"}
          disabled={busy}
          aria-busy={busy}
          onClick={onConfirm}
        >
          {confirmLabel}
        </Button>
      </DialogActions>
    </Dialog>
  );
}
