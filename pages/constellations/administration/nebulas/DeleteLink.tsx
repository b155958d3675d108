import { type ReactNode, useState } from "react";
import { LinkButton } from "../../../foundation/controls/Button";
import { useOnce } from "../../../foundation/rows/useOnce";
import styles from "./DeleteLink.module.css";

interface Props {
  question: ReactNode;
  onDelete: () => Promise<unknown>;
}

/** Asks in its own place before it does so. */
export function DeleteLink({ question, onDelete }: Props) {
  /** Null until it has been pressed. */
  const [isAsking, setAsking] = useState<boolean | null>(null);
  const { once, busy } = useOnce();
  if (!isAsking)
    return (
      <LinkButton autoFocus={isAsking === false} onClick={() => setAsking(true)}>
        Delete
      </LinkButton>
    );
  return (
    <p className={styles.question}>
      <span>{question}</span>
      <LinkButton {...once(onDelete)} aria-busy={busy}>
        Delete
      </LinkButton>
      <LinkButton autoFocus onClick={() => setAsking(false)}>
        Keep
      </LinkButton>
    </p>
  );
}
