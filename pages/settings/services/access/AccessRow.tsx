import { type ReactNode, useState } from "react";
import { Button } from "../../../foundation/controls/Button";
import { ConfirmDialog } from "../../../foundation/dialogs/ConfirmDialog";
import { useBusy } from "../../../foundation/useBusy";
import styles from "./access.module.css";

interface Props {
  badge: ReactNode;
  /** A line each, the name first. */
  children: ReactNode;
  /** What ending the access is called. */
  endLabel: string;
  question: { title: string; message: string };
  /** Answers when it is done, or was refused. */
  onEnd: () => Promise<unknown>;
}

export function AccessRow({ badge, children, endLabel, question, onEnd }: Props) {
  const [asks, setAsks] = useState(false);
  const [busy, run] = useBusy();
  // The question can be closed while the request is out.
  const rests = busy && !asks;

  const end = () =>
    run(async (isWanted) => {
      await onEnd();
      if (isWanted()) setAsks(false);
    });

  return (
    <li className={styles.row}>
      {badge}
      <div className={styles.words}>{children}</div>
      <Button look="wary" small disabled={rests} aria-busy={rests} onClick={() => setAsks(true)}>
        {endLabel}
      </Button>
      {asks && (
        <ConfirmDialog
          danger
          {...question}
          confirmLabel={endLabel}
          busy={busy}
          onConfirm={end}
          onCancel={() => setAsks(false)}
        />
      )}
    </li>
  );
}
