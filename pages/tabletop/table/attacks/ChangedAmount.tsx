/*
 * Replaces a hit's buttons with a small form for another amount. The typed text is kept as a
 * string and turned into a number at each render, for both the button's label and onApply.
 */
import { useState } from "react";
import { Button } from "../../../foundation/controls/Button";
import styles from "./ApprovalBox.module.css";

/**
 * Together with the digits-only filter this keeps the amount between 0 and 9999.
 */
const DIGITS_MAX = 4;

interface Props {
  amount: number;
  busy: boolean;
  onApply: (form: HTMLElement, amount: number) => void;
  onBack: (button: HTMLElement) => void;
}

/** Ready to be written over. */
const takeFocus = (box: HTMLInputElement | null) => box?.select();

/** The game master decides how much it hurts. Its button says so while that is still being typed. */
export function ChangedAmount({ amount, busy, onApply, onBack }: Props) {
  // Taken from amount at mount; a later change of the prop does not overwrite what is typed.
  const [typed, setTyped] = useState(String(amount));
  // An empty box counts as 0, and "007" as 7.
  const changed = Number(typed);
  return (
    <form
      aria-live="off"
      className={styles.buttons}
      onSubmit={(event) => {
        // Without this the browser would submit the form itself and load the page anew.
        event.preventDefault();
        onApply(event.currentTarget, changed);
      }}
    >
      <input
        ref={takeFocus}
        className={styles.amount}
        aria-label="Damage to apply"
        inputMode="numeric"
        autoComplete="off"
        value={typed}
        onChange={({ target }) => setTyped(target.value.replace(/\D/g, "").slice(0, DIGITS_MAX))}
      />
      <Button type="submit" small disabled={busy}>
        Apply {changed}
      </Button>
      <Button small look="quiet" onClick={({ currentTarget }) => onBack(currentTarget)}>
        Back
      </Button>
    </form>
  );
}
