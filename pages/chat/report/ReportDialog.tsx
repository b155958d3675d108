import { useId, useState } from "react";
import type { ReportRequest } from "../../../bridge/records/Report";
import type { User } from "../../../bridge/records/User";
import { CloseButton } from "../../foundation/controls/CloseButton";
import { Dialog, DialogTitle } from "../../foundation/dialogs/Dialog";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import styles from "./ReportDialog.module.css";
import { ReportForm } from "./ReportForm";
import { Thanks } from "./Thanks";

export interface ReportedMessage {
  id: string;
  conversationId: string;
  /** Its text in one line, or what it carries. */
  preview: string;
}

interface Props {
  /** Who is reported, or who sent the message. */
  person: User;
  message: ReportedMessage | null;
  canBlock: boolean;
  /** The moderators of a constellation see it too. */
  toModerators?: boolean;
  onClose: () => void;
  /** The report has gone out, perhaps after the dialog was closed. */
  onDone: (blocked: boolean) => void;
}

function whoWillSee({ person: { displayName }, message, toModerators }: Props): string {
  if (!message) return `The Nimbro team will see your recent messages with ${displayName}.`;
  const seenBy = toModerators
    ? "The moderators of this constellation and the Nimbro team will see it."
    : "The Nimbro team will see this message and a few around it.";
  return `From ${displayName}. ${seenBy}`;
}

export function ReportDialog(props: Props) {
  const { person, message, canBlock, onClose, onDone } = props;
  const titleId = useId();
  const [sent, setSent] = useState<ReportRequest | null>(null);
  return (
    <Dialog width={520} className={styles.dialog} aria-labelledby={titleId} onClose={onClose}>
      <div className={styles.head}>
        <DialogTitle id={titleId}>
          {message ? "Report message" : `Report @${person.username}`}
        </DialogTitle>
        <CloseButton onClick={onClose} />
        <p aria-live="polite">
          <EmojiText text={sent ? "Thanks for telling us." : whoWillSee(props)} />
        </p>
      </div>
      {sent ? (
        <Thanks person={person} sent={sent} onClose={onClose} />
      ) : (
        <ReportForm
          person={person}
          message={message}
          canBlock={canBlock}
          onCancel={onClose}
          onSent={setSent}
          onDone={onDone}
        />
      )}
    </Dialog>
  );
}
