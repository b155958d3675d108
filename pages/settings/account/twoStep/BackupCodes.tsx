import { useState } from "react";
import { Button } from "../../../foundation/controls/Button";
import { DialogActions } from "../../../foundation/dialogs/Dialog";
import form from "../../../foundation/dialogs/DialogForm.module.css";
import { useDeafStart } from "../../../foundation/dialogs/useDeafStart";
import { saveTextFile } from "../../../foundation/saveTextFile";
import styles from "./BackupCodes.module.css";

const FILE_NAME = "nimbro-backup-codes.txt";

interface Props {
  codes: readonly string[];
  onClose: () => void;
}

/** Shows the codes this once, with ways to keep them. */
export function BackupCodes({ codes, onClose }: Props) {
  // They may come just as somebody gives up waiting, with Escape.
  useDeafStart();
  const [copied, setCopied] = useState(false);
  const text = ["Nimbro backup codes (each works once)", "", ...codes, ""].join("\n");
  const copy = () =>
    navigator.clipboard.writeText(text).then(
      () => setCopied(true),
      () => {},
    );

  return (
    <>
      <div className={form.about}>
        <p>
          Each code works once, if your email and phone can't be reached.{" "}
          <strong>Keep these somewhere safe.</strong> You won't see them again.
        </p>
      </div>
      <ol className={styles.codes}>
        {codes.map((code) => (
          <li key={code}>{code}</li>
        ))}
      </ol>
      <div className={styles.ways}>
        {/* Pressed by an Enter that was meant for the step before, it does no harm. */}
        <Button look="quiet" small autoFocus onClick={copy}>
          {copied ? "Copied" : "Copy"}
        </Button>
        <Button look="quiet" small onClick={() => saveTextFile(FILE_NAME, text)}>
          Save as .txt
        </Button>
      </div>
      <DialogActions>
        <Button onClick={onClose}>I've saved them</Button>
      </DialogActions>
    </>
  );
}
