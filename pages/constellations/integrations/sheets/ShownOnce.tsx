/*
 * Shows new secrets one at a time, the longest waiting first, in a dialog that only its own button
 * closes. The secrets wait in a shared store: confirming one drops it there, which brings up the
 * next. A wish to leave meanwhile is remembered by the dialog and carried out after the
 * confirmation.
 */
import { useEffect, useId, useState } from "react";
import { Button } from "../../../foundation/controls/Button";
import { DialogActions, DialogTitle } from "../../../foundation/dialogs/Dialog";
import { UnaskedDialog } from "../../../foundation/dialogs/UnaskedDialog";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { dropFirst, forgetSecrets, type Secret, useSecrets } from "../basics/secrets";
import styles from "./ShownOnce.module.css";

/** What comes while the settings are open lies over their pages and sheets, until somebody has copied it. */
export function ShownOnce() {
  const first = useSecrets(({ waiting }) => waiting[0]);
  // `forgetSecrets` is returned as the cleanup, so it runs when this goes away, not when it
  // appears.
  useEffect(() => forgetSecrets, []);
  // The key makes a fresh dialog for each secret, so "Copied" and a remembered way don't carry
  // over to the next.
  return first && <SecretDialog key={first.secret} {...first} />;
}

function SecretDialog({ title, what, secret }: Secret) {
  const id = useId();
  const [isCopied, setCopied] = useState(false);
  /** Where somebody wants to go. */
  const [goOn, setGoOn] = useState<(() => void) | null>(null);

  // A refused copy leaves the button at "Copy"; the secret stays on the screen to be copied by
  // hand.
  const copy = () =>
    navigator.clipboard.writeText(secret).then(
      () => setCopied(true),
      () => {},
    );

  // The secret is dropped first, so that the remembered way doesn't meet it again.
  function end(): void {
    dropFirst();
    goOn?.();
  }

  return (
    <UnaskedDialog
      width={480}
      aria-labelledby={`${id}-title`}
      aria-describedby={`${id}-what`}
      // Only its button closes it.
      onClose={() => {}}
      onLeave={(way) => setGoOn(() => way)}
    >
      <DialogTitle id={`${id}-title`}>{title}</DialogTitle>
      <p id={`${id}-what`} className={styles.what}>
        <EmojiText text={what} />
      </p>
      <div className={styles.secret}>
        <code>{secret}</code>
        <Button small look="quiet" data-autofocus onClick={copy}>
          {isCopied ? "Copied" : "Copy"}
        </Button>
      </div>
      <p className={styles.note}>
        Treat it like a password: never post it in a chat or put it in a game's client files. If it
        leaks, make a new one straight away (the old one stops working).
      </p>
      <DialogActions>
        <Button onClick={end}>I've copied it</Button>
      </DialogActions>
    </UnaskedDialog>
  );
}
