/*
 * Shows one of three notes on push-to-talk: a missing permission, a computer where it doesn't
 * work, or the key to hold. The first two also say that the microphone is on, since people may
 * think that they go unheard.
 */
import { nimbro } from "../../../foundation/bridge";
import { Button } from "../../../foundation/controls/Button";
import { KeyCap } from "../../../foundation/controls/KeyCap";
import { MicIcon } from "../../../foundation/icons/calls";
import type { PttState } from "../../basics/records";
import styles from "./PttNote.module.css";

const openSettings = () => nimbro.app.openPrivacySettings("accessibility");

/** How push-to-talk stands. `talking` is whether the microphone is on. */
export function PttNote({ ptt: { status, label }, talking }: { ptt: PttState; talking: boolean }) {
  if (status === "permission") {
    return (
      <p role="status" className={styles.warning}>
        Push to talk needs Nimbro allowed under Accessibility. Your mic is on until then.
        <Button look="quiet" small onClick={openSettings}>
          Open System Settings
        </Button>
      </p>
    );
  }
  if (status === "unavailable") {
    return (
      <p role="status" className={styles.warning}>
        Push to talk isn't working on this computer. Your mic is on.
      </p>
    );
  }
  // Any status other than the two above ends here. While talking is true the key hint gives way to
  // "Talking…", and the status role lets screen readers announce the change.
  return (
    <p role="status" className={styles.note} data-talking={talking}>
      {talking ? (
        <>
          <MicIcon size={14} /> Talking…
        </>
      ) : (
        <>
          Hold <KeyCap>{label}</KeyCap> to talk
        </>
      )}
    </p>
  );
}
