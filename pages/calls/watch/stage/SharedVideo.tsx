/*
 * Joins the player to the stage's state: volume and unmutes flow in, while the player's reports,
 * toggles and refused presses flow back through callbacks. These are imported functions with a
 * fixed identity, so they give no cause for drawing anew.
 */
import { memo, useEffect } from "react";
import type { WatchState } from "../../../../bridge/records/Watch";
import { WatchPlayer } from "../player/WatchPlayer";
import { reportVideo } from "../watching";
import { forgetPlayer, mayControl, refuse, takeInfo, togglePlaying, useStage } from "./stageState";

interface Props {
  watch: WatchState;
  url: string;
}

/** The player, drawn anew only when the video's state or its sound has changed. */
export const SharedVideo = memo(function SharedVideo({ watch, url }: Props) {
  const volume = useStage(({ volume }) => volume);
  const unmutes = useStage(({ unmutes }) => unmutes);
  // Does nothing on mount: forgetPlayer is the cleanup and runs on unmount.
  useEffect(() => forgetPlayer, []);
  return (
    <WatchPlayer
      url={url}
      watch={watch}
      volume={volume}
      unmutes={unmutes}
      mayControl={mayControl(watch)}
      onInfo={takeInfo}
      onDuration={reportVideo}
      onToggle={togglePlaying}
      onRefused={refuse}
    />
  );
});
