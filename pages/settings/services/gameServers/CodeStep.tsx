/*
 * Draws the form for typing a link code as a row of boxes with one real input over them. The
 * parent owns the text: each change is cleaned and handed up through onType, and comes back as
 * typed. The digits are derived from it on each render, so the boxes, the marked next place and
 * the Next button can't disagree. Submitting hands the bare digits to onNext.
 */
import { type SubmitEvent, useId } from "react";
import { Button } from "../../../foundation/controls/Button";
import { Note } from "../../../foundation/controls/Note";
import { DialogActions, DialogTitle } from "../../../foundation/dialogs/Dialog";
import styles from "./CodeStep.module.css";
import { cleanLinkCode, digitsOf, LINK_CODE_LENGTH } from "./linkCode";

const PLACES = Array.from({ length: LINK_CODE_LENGTH }, (_, place) => place);

interface Props {
  /**
   * May still hold a blank or dash: "123-456" stays so in the input, while digits is "123456".
   */
  typed: string;
  problem: string | null;
  busy: boolean;
  onType: (typed: string) => void;
  onNext: (code: string) => void;
  onCancel: () => void;
}

export function CodeStep({ typed, problem, busy, onType, onNext, onCancel }: Props) {
  const id = useId();
  const digits = digitsOf(typed);
  // With 3 digits the box at place 3 is marked as next; with all 6 no place matches, so none is.
  const isWhole = digits.length === LINK_CODE_LENGTH;

  function submit(event: SubmitEvent): void {
    event.preventDefault();
    // Passes on digits rather than typed, so the request never carries a separator.
    if (isWhole) onNext(digits);
  }

  return (
    <form className={styles.form} onSubmit={submit}>
      <DialogTitle id={`${id}-title`}>Link a game server</DialogTitle>
      <p id={`${id}-lead`}>Type the code the game is showing you.</p>
      <div className={styles.code}>
        {PLACES.map((place) => (
          <span key={place} aria-hidden="true" data-next={place === digits.length}>
            {digits[place]}
          </span>
        ))}
        {/* Over the boxes, which show what it holds. */}
        <input
          aria-label="Code"
          aria-describedby={`${id}-lead ${id}-hint`}
          inputMode="numeric"
          autoComplete="one-time-code"
          spellCheck={false}
          data-autofocus
          value={typed}
          onChange={(event) => onType(cleanLinkCode(event.target.value))}
        />
      </div>
      <p id={`${id}-hint`} className={styles.hint}>
        Codes work once, for 10 minutes.
      </p>
      {problem && <Note text={problem} />}
      <DialogActions>
        <Button look="quiet" onClick={onCancel}>
          Cancel
        </Button>
        <Button type="submit" disabled={!isWhole || busy} aria-busy={busy}>
          Next
        </Button>
      </DialogActions>
    </form>
  );
}
