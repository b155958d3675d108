import type { ReactNode, RefObject } from "react";
import { Button } from "../controls/Button";
import { Note } from "../controls/Note";
import { DialogActions } from "./Dialog";
import styles from "./DialogForm.module.css";

export interface DialogFormProps {
  form?: RefObject<HTMLFormElement | null>;
  /** What it is for, a `p` each. */
  about?: ReactNode;
  /** On the button that sends the form: at rest, and while that works. */
  words: { send: string; sending?: string };
  /** It can't be undone. */
  danger?: boolean;
  busy: boolean;
  /** Something would be lost with it. */
  isWritten?: boolean;
  /** Something is still missing. */
  incomplete?: boolean;
  /** Why it was refused. */
  problem?: string | null;
  /** Buttons beside "Cancel". */
  more?: ReactNode;
  onSubmit: () => void;
  onClose: () => void;
  /** The fields. */
  children?: ReactNode;
}

/** Below a dialog's title. It can be closed while the request is out. */
export function DialogForm(props: DialogFormProps & { aboutId: string }) {
  const { form, aboutId, about, words, danger, busy, incomplete, problem, more } = props;
  const { isWritten, onSubmit, onClose, children } = props;
  return (
    <form
      ref={form}
      className={styles.form}
      noValidate
      data-written={isWritten}
      onSubmit={(event) => {
        event.preventDefault();
        onSubmit();
      }}
    >
      {about && (
        <div id={aboutId} className={styles.about}>
          {about}
        </div>
      )}
      {children}
      {problem && <Note text={problem} />}
      <DialogActions>
        {more}
        <Button look="quiet" onClick={onClose}>
          Cancel
        </Button>
        <Button
          type="submit"
          look={danger ? "danger" : "glow"}
          disabled={busy || incomplete}
          aria-busy={busy}
        >
          {(busy && words.sending) || words.send}
        </Button>
      </DialogActions>
    </form>
  );
}
