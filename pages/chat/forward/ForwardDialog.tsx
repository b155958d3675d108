import { type KeyboardEvent, useId, useState } from "react";
import type { Message } from "../../../bridge/records/Message";
import type { User } from "../../../bridge/records/User";
import { Button } from "../../foundation/controls/Button";
import { CloseButton } from "../../foundation/controls/CloseButton";
import { SearchField } from "../../foundation/controls/SearchField";
import { Dialog, DialogActions, DialogTitle } from "../../foundation/dialogs/Dialog";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { MESSAGE_MAX } from "../basics/limits";
import { excerpt, textOf } from "../basics/messages";
import styles from "./ForwardDialog.module.css";
import { TargetList } from "./TargetList";
import { TARGETS_MAX } from "./targets";
import { useForwarding } from "./useForwarding";

const QUOTE_MAX = 220;
const SEARCH_LABEL = "Search people, groups and nebulas";
const NOTE_LABEL = "Add a note (optional)";

interface Props {
  message: Message;
  sender: User | null;
  onClose: () => void;
}

export function ForwardDialog({ message, sender, onClose }: Props) {
  const titleId = useId();
  const [query, setQuery] = useState("");
  const forwarding = useForwarding(message.id, onClose);
  const { targets, picked, problem, busy, toggle, note, writeNote, isWritten, send } = forwarding;
  const origin = message.forwarded?.name ?? sender?.displayName ?? "someone";

  function sendOnEnter(event: KeyboardEvent): void {
    if (event.key !== "Enter" || event.shiftKey || event.nativeEvent.isComposing) return;
    event.preventDefault();
    send();
  }

  return (
    <Dialog width={480} className={styles.dialog} aria-labelledby={titleId} onClose={onClose}>
      <div className={styles.head}>
        <DialogTitle id={titleId}>Forward message</DialogTitle>
        <CloseButton onClick={onClose} />
      </div>
      <blockquote className={styles.quote}>
        <strong>
          <EmojiText text={`From ${origin}`} />
        </strong>
        <EmojiText text={excerpt(textOf(message).trim(), QUOTE_MAX)} />
      </blockquote>
      <SearchField
        data-autofocus
        aria-label={SEARCH_LABEL}
        placeholder={SEARCH_LABEL}
        value={query}
        onChange={setQuery}
      />
      <TargetList
        targets={targets}
        loading={!targets && !problem}
        query={query}
        picked={picked}
        onToggle={toggle}
      />
      <textarea
        className={styles.note}
        rows={1}
        data-written={isWritten}
        aria-label={NOTE_LABEL}
        placeholder={NOTE_LABEL}
        maxLength={MESSAGE_MAX}
        value={note}
        // A note that is on its way can't be written on.
        readOnly={busy}
        onChange={({ target }) => writeNote(target.value)}
        onKeyDown={sendOnEnter}
      />
      {problem && (
        <p className={styles.problem} role="alert">
          {problem}
        </p>
      )}
      <div className={styles.foot}>
        <p aria-live="polite">
          {picked.length > 0 ? `Sending to ${picked.length} of up to` : "Pick up to"} {TARGETS_MAX}
        </p>
        <DialogActions>
          <Button look="quiet" onClick={onClose}>
            Cancel
          </Button>
          <Button disabled={busy || picked.length === 0} aria-busy={busy} onClick={send}>
            {busy ? "Forwarding…" : "Forward"}
          </Button>
        </DialogActions>
      </div>
    </Dialog>
  );
}
