/*
 * Offers a mute button and a slider for the video's sound, both working on one volume in the stage
 * state, so that they can't disagree.
 */
import { IconButton } from "../../../foundation/controls/IconButton";
import { Slider } from "../../../foundation/controls/Slider";
import { SpeakerOffIcon, VolumeIcon } from "../../../foundation/icons/calls";
import { setVolume, toggleSound, useStage } from "./stageState";
import styles from "./VideoVolume.module.css";

/** Of the video alone: the people stay as loud as they are. */
export function VideoVolume() {
  const volume = useStage(({ volume }) => volume);
  // Off is no state of its own here but simply volume 0, so a slider dragged down to 0 changes the
  // icon too.
  const isOff = volume === 0;
  return (
    <fieldset
      aria-label="Video volume"
      title="Video volume (voices stay the same)"
      className={styles.volume}
    >
      <IconButton
        label={isOff ? "Turn the video sound on" : "Mute the video (voices stay on)"}
        onClick={toggleSound}
      >
        {isOff ? <SpeakerOffIcon size={18} /> : <VolumeIcon size={18} />}
      </IconButton>
      <span>Video</span>
      <Slider live aria-label="Video volume" value={volume} onChange={setVolume} />
    </fieldset>
  );
}
