import { type ReactNode, useState } from "react";
import { useBusy } from "../../../foundation/answers/useBusy";
import { LinkButton } from "../../../foundation/controls/Button";
import { passFocusUp } from "../../../foundation/rows/passFocus";
import styles from "./DeleteLink.module.css";

interface Props {
  question: ReactNode;
  onDelete: () => Promise<unknown>;
}

/** Asks in its own place before it does so. */
export function DeleteLink({ question, onDelete }: Props) {
  /** Null until it has been pressed. */
  const [isAsking, setAsking] = useState<boolean | null>(null);
  const [busy, run] = useBusy();
  if (!isAsking)
    return (
      <LinkButton autoFocus={isAsking === false} onClick={() => setAsking(true)}>
        Delete
      </LinkButton>
    );
  return (
    <p className={styles.question}>
      <span>{question}</span>
      <LinkButton
        disabled={busy}
        aria-busy={busy}
        onClick={({ currentTarget }) => {
          passFocusUp(currentTarget);
          void run(onDelete);
        }}
      >
        Delete
      </LinkButton>
      <LinkButton autoFocus onClick={() => setAsking(false)}>
        Keep
      </LinkButton>
    </p>
  );
}
