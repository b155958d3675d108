import { type MouseEvent, useState } from "react";
import { useStore } from "zustand";
import { SendIcon } from "../../../foundation/icons/editing";
import type { Point } from "../../../foundation/layers/placement";
import { keepFocus } from "../../basics/keepFocus";
import { useUnsentRecordings } from "../../basics/unsentRecordings";
import { useChatState } from "../../conversation/chat";
import { useComposer } from "../context";
import { isUploading, readyFiles } from "../files/uploads";
import { useCanSendLater } from "../sendLater";
import { hasWords } from "../text/draft";
import styles from "./Controls.module.css";
import { LaterMenu } from "./LaterButton";

export function SendButton() {
  const { chat, draft, uploads, recordings, send } = useComposer();
  const chips = useStore(uploads.store);
  const hasText = useStore(draft.store, hasWords);
  const hasRecording = useUnsentRecordings(recordings.hasFailed);
  const inTrail = useChatState(({ threadMode }) => threadMode !== undefined);
  const canSendLater = useCanSendLater();
  const [laterAt, setLaterAt] = useState<Point | null>(null);

  const isWaiting = isUploading(chips);
  const canSend = !isWaiting && (hasText || hasRecording || readyFiles(chips).length > 0);
  const title = inTrail ? "Send" : "Send (right-click: send later)";

  function openAtPointer(event: MouseEvent): void {
    if (!canSendLater) return;
    event.preventDefault();
    setLaterAt({ x: event.clientX, y: event.clientY });
  }

  return (
    <>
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
      {laterAt && <LaterMenu at={laterAt} anchor={null} onClose={() => setLaterAt(null)} />}
    </>
  );
}
