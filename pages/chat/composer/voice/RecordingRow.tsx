import { IconButton } from "../../../foundation/controls/IconButton";
import { TrashIcon } from "../../../foundation/icons/editing";
import { OnEscape } from "../../../foundation/layers/OnEscape";
import { voiceTime } from "../../basics/attachments";
import { LIVE_LEVELS, VOICE_MAX_MS } from "../../voice/recorder";
import type { VoiceRecorder } from "../../voice/useVoiceRecorder";
import { CANCEL_SLIDE } from "./useMicGesture";
import styles from "./voice.module.css";

/** The places of the meter, counted back from the newest level. */
const BARS = Array.from({ length: LIVE_LEVELS }, (_, index) => index - LIVE_LEVELS);
const LOWEST_LEVEL = 0.1;

function hintOf({ state }: VoiceRecorder, isHeld: boolean): string {
  if (state === "starting") return "Starting your mic…";
  return isHeld ? "‹ Slide left to cancel · let go to send" : "Recording · Esc to cancel";
}

export function RecordingRow({
  recorder,
  slide,
}: {
  recorder: VoiceRecorder;
  slide: number | null;
}) {
  const { elapsedMs, live, cancel } = recorder;
  return (
    <div className={styles.row}>
      <OnEscape onEscape={cancel} />
      <IconButton label="Cancel voice message" title="Cancel (Esc)" onClick={cancel}>
        <TrashIcon size={19} strokeWidth={1.8} />
      </IconButton>
      <span className={styles.dot} />
      <span className={styles.time} role="timer">
        <strong>{voiceTime(elapsedMs)}</strong> / {voiceTime(VOICE_MAX_MS)}
      </span>
      <span className={styles.meter}>
        {BARS.map((back) => (
          <span
            key={back}
            data-heard={live.length >= -back}
            style={{ height: `${Math.max(LOWEST_LEVEL, live.at(back) ?? 0) * 100}%` }}
          />
        ))}
      </span>
      <span className={styles.hint} style={{ opacity: 1 - (slide ?? 0) / CANCEL_SLIDE }}>
        {hintOf(recorder, slide !== null)}
      </span>
    </div>
  );
}
