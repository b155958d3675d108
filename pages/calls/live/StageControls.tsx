/*
 * Draws the mute button, the volume slider and the full-screen button. It keeps nothing itself:
 * `Stage` owns the values and is told of each use.
 */
import { IconButton } from "../../foundation/controls/IconButton";
import { Slider } from "../../foundation/controls/Slider";
import { SpeakerOffIcon, VolumeIcon } from "../../foundation/icons/calls";
import { ExitFullscreenIcon, FullscreenIcon } from "../../foundation/icons/layouts";
import styles from "./Stage.module.css";

interface Props {
  muted: boolean;
  /** In percent. */
  volume: number;
  isFull: boolean;
  onMute: () => void;
  onVolume: (volume: number) => void;
  onFull: () => void;
}

/** They lie over the picture's lower edge. */
export function StageControls({ muted, volume, isFull, onMute, onVolume, onFull }: Props) {
  // While muted the slider stands at 0, though `volume` keeps its value. The icon follows `heard`
  // but the label follows `muted`: at volume 0 without mute, the "off" icon goes with the label
  // "Mute".
  const heard = muted ? 0 : volume;
  return (
    <div className={styles.controls}>
      <IconButton label={muted ? "Unmute" : "Mute"} onClick={onMute}>
        {heard === 0 ? <SpeakerOffIcon size={20} /> : <VolumeIcon size={20} />}
      </IconButton>
      <Slider aria-label="Volume" live value={heard} onChange={onVolume} />
      <IconButton label={isFull ? "Exit full screen" : "Full screen"} onClick={onFull}>
        {isFull ? <ExitFullscreenIcon size={20} /> : <FullscreenIcon size={20} />}
      </IconButton>
    </div>
  );
}
