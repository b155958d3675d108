import { MicIcon } from "../../../foundation/icons/calls";
import { SendIcon } from "../../../foundation/icons/editing";
import type { MicGesture } from "./useMicGesture";
import styles from "./voice.module.css";

/** How far the button follows the pointer. */
const TRAVEL_MAX = 60;

export function MicButton({ isRecording, slide, handlers }: MicGesture & { isRecording: boolean }) {
  const sendsOnClick = isRecording && slide === null;
  return (
    <button
      type="button"
      className={styles.mic}
      data-recording={isRecording}
      style={{ translate: -Math.min(slide ?? 0, TRAVEL_MAX) }}
      aria-label={sendsOnClick ? "Send voice message" : "Record a voice message"}
      title={isRecording ? undefined : "Voice message (click to record, or hold and let go)"}
      {...handlers}
    >
      {sendsOnClick ? <SendIcon /> : <MicIcon size={21} />}
    </button>
  );
}
