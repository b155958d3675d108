import { type ReactNode, type RefObject, useId } from "react";
import { Button } from "../../../foundation/controls/Button";
import { Dialog, DialogActions, DialogTitle } from "../../../foundation/dialogs/Dialog";
import styles from "./FormDialog.module.css";

interface Props {
  form: RefObject<HTMLFormElement | null>;
  title: string;
  about: ReactNode;
  /** On the button that sends the form: at rest, and while that works. */
  words: { send: string; sending: string };
  /** It can't be undone. */
  danger?: boolean;
  busy: boolean;
  onSubmit: () => void;
  onClose: () => void;
  /** The fields. */
  children: ReactNode;
}

/** Asks for what a change to the account needs. It can be closed while the request is out. */
export function FormDialog(props: Props) {
  const { form, title, about, words, danger, busy, onSubmit, onClose, children } = props;
  const id = useId();
  return (
    <Dialog
      role={danger ? "alertdialog" : "dialog"}
      width={440}
      aria-labelledby={`${id}-title`}
      aria-describedby={`${id}-about`}
      onClose={onClose}
    >
      <form
        ref={form}
        className={styles.form}
        noValidate
        onSubmit={(event) => {
          event.preventDefault();
          onSubmit();
        }}
      >
        <DialogTitle id={`${id}-title`}>{title}</DialogTitle>
        <div id={`${id}-about`} className={styles.about}>
          {about}
        </div>
        {children}
        <DialogActions>
          <Button look="quiet" onClick={onClose}>
            Cancel
          </Button>
          <Button type="submit" look={danger ? "danger" : "glow"} disabled={busy} aria-busy={busy}>
            {busy ? words.sending : words.send}
          </Button>
        </DialogActions>
      </form>
    </Dialog>
  );
}
