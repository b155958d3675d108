// What the forms of sign-in have to say.
import type { ReactNode } from "react";
import { Button, LinkButton } from "../../foundation/controls/Button";
import { longDate } from "../../foundation/dates";
import { WarningIcon } from "../../foundation/icons/forms";
import styles from "./messages.module.css";

/** What a field carries while the error in the box of that id is held. */
export const errorMarks = (id: string, error?: string) =>
  error ? { "aria-invalid": true, "aria-describedby": id } : {};

/** Fields name `id` as their description. */
export function ErrorBox({ id, message }: { id: string; message: string }) {
  return (
    <div id={id} className={styles.errorBox} role="alert">
      <WarningIcon />
      {message}
    </div>
  );
}

/** The place of an `ErrorBox` in a form. It opens gently, and stays open between two attempts. */
export function ErrorRoom({ children }: { children: ReactNode }) {
  return <div className={styles.errorRoom}>{children}</div>;
}

export function ErrorLine({ message }: { message: string }) {
  return (
    <p className={styles.errorLine} role="alert">
      {message}
    </p>
  );
}

export function Note({ warning, children }: { warning?: boolean; children: ReactNode }) {
  return (
    <p className={`${styles.note} ${warning ? styles.warning : ""}`} role="status">
      {children}
    </p>
  );
}

interface RestoreOfferProps {
  restoreBy: string;
  locked: boolean;
  onRestore: () => void;
  onCancel: () => void;
}

export function RestoreOffer({ restoreBy, locked, onRestore, onCancel }: RestoreOfferProps) {
  return (
    <div className={styles.note} role="alert">
      <strong>This account is set to be deleted on {longDate(restoreBy)}.</strong>
      <p>Restore it to get your profile, friends and messages back, just as they were.</p>
      <div className={styles.choices}>
        <Button small disabled={locked} onClick={onRestore}>
          Restore my account
        </Button>
        <LinkButton onClick={onCancel}>Not now</LinkButton>
      </div>
    </div>
  );
}
