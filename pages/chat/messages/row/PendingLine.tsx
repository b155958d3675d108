import { LinkButton } from "../../../foundation/controls/Button";
import { WarningIcon } from "../../../foundation/icons/forms";
import { retry } from "../../basics/outbox";
import { useChat } from "../../conversation/chat";
import { discardQueued } from "../actions";
import styles from "./Notes.module.css";

interface Props {
  tempId: string;
  failed: boolean;
  slow: boolean;
}

/** Under a message that the server does not have yet. One that leaves quickly shows nothing. */
export function PendingLine({ tempId, failed, slow }: Props) {
  const chat = useChat();
  if (!failed) {
    return (
      slow && (
        <p className={styles.sending} role="status">
          Sending…
        </p>
      )
    );
  }

  /** Either button goes with its press, and the focus must not go with it. */
  const leaving = (action: () => void) => () => {
    action();
    chat.focusComposer();
  };

  return (
    <p className={styles.failed}>
      <WarningIcon size={14} />
      <span>
        Not sent ·{" "}
        <LinkButton onClick={leaving(() => retry(chat.outboxKey, tempId))}>Retry</LinkButton> ·{" "}
        <LinkButton onClick={leaving(() => discardQueued(chat, tempId))}>Delete</LinkButton>
      </span>
    </p>
  );
}
