import { type MouseEvent, useState } from "react";
import { useStore } from "zustand";
import { IconButton } from "../../../foundation/controls/IconButton";
import { ClockIcon } from "../../../foundation/icons/editing";
import type { Point } from "../../../foundation/layers/placement";
import { keepFocus } from "../../basics/keepFocus";
import { useUnsentRecordings } from "../../basics/unsentRecordings";
import { useChatState } from "../../conversation/chat";
import { SendLaterMenu } from "../../later/SendLaterMenu";
import { useComposer } from "../context";
import { isUploading, readyFiles } from "../files/uploads";
import { SendIcon } from "../icons";
import { useCanSendLater, useSendLater } from "../sendLater";
import { hasWords } from "../text/draft";
import styles from "./Controls.module.css";

export function SendButtons() {
  const { chat, draft, uploads, recordings, send } = useComposer();
  const chips = useStore(uploads.store);
  const hasText = useStore(draft.store, hasWords);
  const hasRecording = useUnsentRecordings(recordings.hasFailed);
  const inTrail = useChatState(({ threadMode }) => threadMode !== undefined);
  const canSendLater = useCanSendLater();
  const { disabledReason, sendLater } = useSendLater();
  const [clock, setClock] = useState<Element | null>(null);
  const [laterAt, setLaterAt] = useState<Point | null>(null);

  const isWaiting = isUploading(chips);
  const canSend = !isWaiting && (hasText || hasRecording || readyFiles(chips).length > 0);
  const title = inTrail ? "Send" : "Send (right-click: send later)";

  function toggleAtClock({ currentTarget }: MouseEvent): void {
    const { right, top } = currentTarget.getBoundingClientRect();
    setLaterAt(laterAt ? null : { x: right, y: top });
  }

  function openAtPointer(event: MouseEvent): void {
    if (!canSendLater) return;
    event.preventDefault();
    setLaterAt({ x: event.clientX, y: event.clientY });
  }

  return (
    <>
      {canSendLater && (
        <span className={styles.later}>
          <IconButton
            ref={setClock}
            label="Send later"
            aria-haspopup="menu"
            aria-expanded={laterAt !== null}
            onClick={toggleAtClock}
          >
            <ClockIcon size={20} />
          </IconButton>
        </span>
      )}
      <button
        type="button"
        className={styles.send}
        aria-label="Send message"
        title={isWaiting ? "Waiting for files to upload…" : title}
        disabled={!canSend}
        onMouseDown={keepFocus}
        onContextMenu={openAtPointer}
        onClick={() => {
          send();
          chat.focusComposer();
        }}
      >
        <SendIcon />
      </button>
      {laterAt && (
        <SendLaterMenu
          at={laterAt}
          anchor={clock}
          disabledReason={disabledReason}
          onPick={(time) => {
            setLaterAt(null);
            void sendLater(time);
          }}
          onClose={() => setLaterAt(null)}
        />
      )}
    </>
  );
}
