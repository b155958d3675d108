import { Fragment, useId } from "react";
import { IconButton } from "../../foundation/controls/IconButton";
import { KeyCap } from "../../foundation/controls/KeyCap";
import { useCallPrefs } from "../../foundation/devices/callPrefs";
import { Dialog, DialogTitle } from "../../foundation/dialogs/Dialog";
import { CloseIcon } from "../../foundation/icons/editing";
import type { ShortcutLine } from "./ShortcutLine";
import styles from "./ShortcutSheet.module.css";
import { SECTIONS } from "./sections";
import { useMyKeys } from "./useMyKeys";

export function ShortcutSheet({ onClose }: { onClose: () => void }) {
  const titleId = useId();
  const myKeys = useMyKeys();
  const isPushed = useCallPrefs(({ inputMode }) => inputMode === "ptt");
  return (
    <Dialog aria-labelledby={titleId} width={540} className={styles.sheet} onClose={onClose}>
      <div className={styles.head}>
        <DialogTitle id={titleId}>Keyboard shortcuts</DialogTitle>
        <IconButton label="Close" onClick={onClose}>
          <CloseIcon />
        </IconButton>
      </div>
      {SECTIONS.map((section) => (
        <Section key={section.title} {...section} />
      ))}
      {myKeys.length > 0 && <Section title="Calls and games" lines={myKeys} />}
      {!isPushed && (
        <p className={styles.note}>
          Push to talk can be turned on in Settings → Voice & video → Input mode.
        </p>
      )}
    </Dialog>
  );
}

const Section = ({ title, lines }: { title: string; lines: ShortcutLine[] }) => (
  <section>
    <h3 className={styles.heading}>{title}</h3>
    <dl>
      {lines.map((line) => (
        <Line key={line.what} {...line} />
      ))}
    </dl>
  </section>
);

function Line({ what, keys }: ShortcutLine) {
  return (
    <div className={styles.line}>
      <dt>{what}</dt>
      <dd>
        {keys.map((caps, index) => (
          <Fragment key={caps.join()}>
            {index > 0 && <span>or</span>}
            {caps.map((cap) => (
              <KeyCap key={cap}>{cap}</KeyCap>
            ))}
          </Fragment>
        ))}
      </dd>
    </div>
  );
}
