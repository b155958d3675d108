/*
 * Asks in place whether to replace the invite link; Cancel takes the focus first, and the parent
 * does the work and decides when this closes.
 */
import { useState } from "react";
import { Button } from "../../foundation/controls/Button";
import { lendFocus, wayBackFromHere } from "../../foundation/layers/focus";
import styles from "./invites.module.css";

interface Props {
  busy: boolean;
  onCancel: () => void;
  onReset: () => void;
}

/** Asks in place, and gives the focus back to the button that brought it up. */
export function ResetConfirm({ busy, onCancel, onReset }: Props) {
  // The way back is noted during the first render, before `autoFocus` moves the focus to Cancel.
  // Keeping the callback in state also gives the ref one identity, so React doesn't call it anew
  // on each render.
  const [borrowFocus] = useState(() => {
    const wayBack = wayBackFromHere();
    return (question: HTMLFieldSetElement) => lendFocus(question, wayBack);
  });
  return (
    <fieldset ref={borrowFocus} aria-label="Make a new invite link?" className={styles.question}>
      <p>
        Make a new link? Your old one stops working right away. People who already joined stay your
        friends.
      </p>
      <Button small autoFocus look="quiet" onClick={onCancel}>
        Cancel
      </Button>
      <Button small disabled={busy} aria-busy={busy} onClick={onReset}>
        {busy ? "Making…" : "New link"}
      </Button>
    </fieldset>
  );
}
