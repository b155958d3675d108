import type { RemoteAudioTrack } from "livekit-client";
import { useLayoutEffect } from "react";

interface Props {
  track: RemoteAudioTrack;
  /** In percent. */
  volume: number;
}

/** Plays a track for as long as it is drawn. */
export function Sound({ track, volume }: Props) {
  useLayoutEffect(() => track.setVolume(volume / 100), [track, volume]);

  useLayoutEffect(() => {
    const player = track.attach();
    document.body.append(player);
    return () => {
      track.detach(player);
      player.remove();
    };
  }, [track]);

  return null;
}
