import type { VideoTrack } from "livekit-client";

export interface TrackVideoProps {
  track: VideoTrack;
  mirror?: boolean;
  /** "auto" fills the box unless too much of the picture would be cut off. */
  fit?: "auto" | "cover" | "contain";
  /** Whether a blurred copy fills what the whole picture leaves free. */
  glow?: boolean;
  /** Told the picture's own size. */
  onShape?: (width: number, height: number) => void;
}

/** The picture of a track. It makes no sound. */
export function TrackVideo({ track }: TrackVideoProps) {
  return (
    <video
      muted
      ref={(element) => {
        if (!element) return;
        track.attach(element);
        return () => void track.detach(element);
      }}
    />
  );
}
