/*
 * Asks for a last confirmation before a broadcast from the browser, with the caller's options
 * drawn between the text and the choice of sound. Only that choice is kept here, and the
 * confirming button passes it to `onStart`. Nothing here closes the dialog after a start: that is
 * left to the caller, as `start` in `GoLiveDialog` does.
 */
import { type ReactNode, useId, useState } from "react";
import { Button } from "../../foundation/controls/Button";
import { Dialog, DialogActions, DialogTitle } from "../../foundation/dialogs/Dialog";
import { GoLiveIcon } from "../../foundation/icons/calls";
import { SoundChoice } from "../sharing/SoundChoice";
import styles from "./GoLiveInBrowser.module.css";

interface Props {
  onStart: (withSound: boolean) => void;
  onClose: () => void;
  children: ReactNode;
}

/** For the web build, where the browser itself asks what to share. */
export function GoLiveInBrowser({ onStart, onClose, children }: Props) {
  const titleId = useId();
  // On at first, as `GoLiveDialog` also asks of `ScreenPicker`. A change is forgotten when the
  // dialog goes.
  const [withSound, setWithSound] = useState(true);
  return (
    <Dialog aria-labelledby={titleId} className={styles.dialog} onClose={onClose}>
      <DialogTitle id={titleId}>
        <span className={styles.title}>
          <GoLiveIcon size={24} />
          Go live
        </span>
      </DialogTitle>
      <p className={styles.text}>
        Friends can drop in and watch your screen, no call needed. Your browser will ask what to
        share.
      </p>
      {children}
      <SoundChoice support="browser" picked={null} on={withSound} onChange={setWithSound} />
      <DialogActions>
        <Button look="quiet" onClick={onClose}>
          Cancel
        </Button>
        <Button onClick={() => onStart(withSound)}>Go live</Button>
      </DialogActions>
    </Dialog>
  );
}
