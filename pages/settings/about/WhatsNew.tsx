/*
 * Draws a dialog with the release notes it is given, or nothing if there are none. The first entry
 * supplies the dialog's title, and each later one gets a subheading above its own items. It keeps
 * no open state: the caller opens it by passing entries and has to empty the list when `onClose`
 * is called.
 */
import { useId } from "react";
import { Firefly } from "../../foundation/brand/Firefly";
import { Meadow } from "../../foundation/brand/Garden";
import { Button } from "../../foundation/controls/Button";
import { Dialog, DialogActions, DialogTitle } from "../../foundation/dialogs/Dialog";
import type { WhatsNewEntry } from "../basics/news/notes";
import styles from "./WhatsNew.module.css";

/** The release notes that somebody has not seen yet. */
export function WhatsNew({ notes, onClose }: { notes: WhatsNewEntry[]; onClose: () => void }) {
  const id = useId();
  // Nothing is sorted here, so the caller must put the newest first. Given 1.3 and then 1.2, the
  // title is that of 1.3 and only 1.2 gets an "Also in" heading.
  const [newest] = notes;
  // This return has to stay below useId, since React needs the same hooks on every drawing.
  if (!newest) return null;
  return (
    <Dialog aria-labelledby={id} width={480} className={styles.dialog} onClose={onClose}>
      <div className={styles.cover}>
        <Meadow />
        <Firefly width={72} glowing />
      </div>
      <header>
        <p>What’s new in Nimbro {newest.version}</p>
        <DialogTitle id={id}>{newest.headline}</DialogTitle>
      </header>
      {notes.map((entry) => (
        <section key={entry.version} aria-label={`Nimbro ${entry.version}`}>
          {entry !== newest && (
            <h3>
              Also in {entry.version}: {entry.headline}
            </h3>
          )}
          <ul>
            {entry.items.map(({ title, text }) => (
              <li key={title}>
                <strong>{title}</strong> {text}
              </li>
            ))}
          </ul>
        </section>
      ))}
      <DialogActions>
        <Button onClick={onClose}>Got it</Button>
      </DialogActions>
    </Dialog>
  );
}
