import { type KeyboardEvent, type MouseEvent, memo } from "react";
import { voiceTime } from "../../basics/attachments";
import styles from "./Waveform.module.css";

const LOWEST_BAR = 12;
const STEPS = new Map([
  ["ArrowRight", 5],
  ["ArrowLeft", -5],
]);

interface Props {
  peaks: readonly number[];
  /** In seconds, like the length. */
  position: number;
  length: number;
  onSeek: (seconds: number) => void;
  onToggle: () => void;
}

export function Waveform({ peaks, position, length, onSeek, onToggle }: Props) {
  function onClick({ currentTarget, clientX }: MouseEvent) {
    const { left, width } = currentTarget.getBoundingClientRect();
    onSeek(((clientX - left) / width) * length);
  }

  function onKeyDown(event: KeyboardEvent) {
    const step = STEPS.get(event.key);
    if (step) onSeek(position + step);
    else if (event.key === " " || event.key === "Enter") onToggle();
    else return;
    event.preventDefault();
  }

  return (
    <div
      className={styles.waveform}
      role="slider"
      tabIndex={0}
      aria-label="Voice message position"
      aria-valuemin={0}
      aria-valuemax={Math.round(length)}
      aria-valuenow={Math.round(position)}
      aria-valuetext={`${voiceTime(position * 1000)} of ${voiceTime(length * 1000)}`}
      onClick={onClick}
      onKeyDown={onKeyDown}
    >
      {/* A bar is played once the position has reached its middle. */}
      <Bars peaks={peaks} played={Math.round((position / length) * peaks.length)} />
    </div>
  );
}

const Bars = memo(function Bars({ peaks, played }: Pick<Props, "peaks"> & { played: number }) {
  return peaks
    .map((peak, place) => ({ place, height: `${Math.max(LOWEST_BAR, peak)}%` }))
    .map(({ place, height }) => (
      <span key={place} style={{ height }} data-played={place < played || undefined} />
    ));
});
