import type { Attachment } from "../../../../bridge/records/Attachment";
import { MediaPauseIcon, MediaPlayIcon } from "../../../foundation/icons/watching";
import { voiceUrl } from "../../basics/attachmentAddresses";
import { voiceTime } from "../../basics/attachments";
import { rateAfter, setVoiceRate, useVoiceRate } from "./rate";
import { usePlayback } from "./usePlayback";
import styles from "./VoiceBubble.module.css";
import { Waveform } from "./Waveform";

interface Props {
  conversationId: string;
  attachment: Attachment;
}

export function VoiceBubble({ conversationId, attachment: { id, voice } }: Props) {
  const { status, position, length, toggle, seek } = usePlayback(
    voiceUrl(conversationId, id),
    (voice?.durationMs ?? 0) / 1000,
  );
  const playing = status === "playing";
  const shownSeconds = playing || position > 0 ? position : length;

  return (
    <div className={styles.bubble} data-status={status}>
      <button
        type="button"
        className={styles.play}
        aria-label={playing ? "Pause voice message" : "Play voice message"}
        // Unlike `disabled`, this leaves it the focus for the pause that follows.
        aria-disabled={status === "loading"}
        onClick={toggle}
      >
        {playing ? <MediaPauseIcon size={16} /> : <MediaPlayIcon size={16} />}
      </button>
      <Waveform
        peaks={voice?.peaks ?? []}
        position={position}
        length={length}
        onSeek={seek}
        onToggle={toggle}
      />
      <span className={styles.time}>
        {status === "failed" ? "Couldn't play" : voiceTime(shownSeconds * 1000)}
      </span>
      <SpeedButton />
    </div>
  );
}

function SpeedButton() {
  const rate = useVoiceRate();
  return (
    <button
      type="button"
      className={styles.speed}
      aria-label={`Playback speed ${rate}×`}
      title="Playback speed"
      data-faster={rate !== 1 || undefined}
      onClick={() => setVoiceRate(rateAfter(rate))}
    >
      {rate}×
    </button>
  );
}
