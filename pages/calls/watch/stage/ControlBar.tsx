/*
 * Draws the row of controls for the shared video. Play, pause and skips go through control and
 * concern everybody, while the volume and the full screen stay with this viewer. A live stream
 * gets neither skips nor a time line, only the word Live. The time line is keyed by site and
 * video, so another video mounts it afresh and drops a drag left over from the last one.
 */
import type { ReactNode } from "react";
import type { WatchCommand, WatchState } from "../../../../bridge/records/Watch";
import { IconButton } from "../../../foundation/controls/IconButton";
import { ExitFullscreenIcon, FullscreenIcon } from "../../../foundation/icons/layouts";
import {
  BackTenIcon,
  ForwardTenIcon,
  MediaPauseIcon,
  MediaPlayIcon,
} from "../../../foundation/icons/watching";
import styles from "./ControlBar.module.css";
import { useStarter } from "./names";
import { StatusPill } from "./StatusPill";
import { control, mayControl } from "./stageState";
import { TimeLine } from "./TimeLine";
import { VideoVolume } from "./VideoVolume";

interface Props {
  watch: WatchState;
  isFull: boolean;
  onFullScreen: () => void;
}

/** Of these, the sound and the full screen are one's own. */
export function ControlBar({ watch, isFull, onFullScreen }: Props) {
  const starter = useStarter(watch);
  // Without the right to control, buttons are marked by aria-disabled and not by disabled, so they
  // still take the focus and the press, and control can answer with the reason.
  const isMine = mayControl(watch);
  const { live, playing, site, videoId } = watch;
  // For a live stream this gives false, which React draws as nothing.
  const skip = (action: WatchCommand, way: string, icon: ReactNode) =>
    !live && (
      <IconButton
        label={`${way} 10 seconds for everyone`}
        title={isMine ? `${way} 10 seconds` : `Only ${starter} can skip`}
        aria-disabled={!isMine}
        onClick={() => control(action)}
      >
        {icon}
      </IconButton>
    );
  // Names what a press will do, not the state: a playing video offers Pause.
  const act = playing ? "Pause" : "Play";

  return (
    <fieldset aria-label="Video controls for everyone" className={styles.bar}>
      {skip("back", "Back", <BackTenIcon size={20} />)}
      <button
        type="button"
        className={styles.play}
        aria-label={`${act} for everyone`}
        title={isMine ? `${act} for everyone` : `Only ${starter} can pause`}
        aria-disabled={!isMine}
        onClick={() => control(playing ? "pause" : "play")}
      >
        {playing ? <MediaPauseIcon size={18} /> : <MediaPlayIcon size={18} />}
      </button>
      {skip("forward", "Forward", <ForwardTenIcon size={20} />)}
      {live ? (
        <span className={styles.live}>Live</span>
      ) : (
        <TimeLine key={`${site}:${videoId}`} watch={watch} />
      )}
      <StatusPill />
      <VideoVolume />
      <IconButton
        label={isFull ? "Exit full screen" : "Full screen video (just for you)"}
        title={isFull ? "Exit full screen (Esc)" : "Full screen (just for you)"}
        onClick={onFullScreen}
      >
        {isFull ? <ExitFullscreenIcon size={18} /> : <FullscreenIcon size={18} />}
      </IconButton>
    </fieldset>
  );
}
