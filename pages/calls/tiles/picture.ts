import type { VideoTrack } from "livekit-client";

export type Fit = "cover" | "contain";

/** How much of a picture has to be left for it to be cut off at the edges. */
const MIN_KEPT = 0.74;

export function cameraFit(width: number, height: number, boxWidth: number, boxHeight: number): Fit {
  if (!(width > 0 && height > 0 && boxWidth > 0 && boxHeight > 0)) return "cover";
  const shapes = [width / height, boxWidth / boxHeight];
  return Math.min(...shapes) / Math.max(...shapes) >= MIN_KEPT ? "cover" : "contain";
}

/** Width over height. */
export const shapeOf = (width: number, height: number) =>
  Math.round((width / height) * 1000) / 1000;

export const WIDE = 1.778;

const shown = new WeakMap<HTMLVideoElement, VideoTrack>();

/**
 * Gives back its end. A picture that only moves to another element is not given up in between: the
 * server would stop sending it for a moment.
 */
export function showPicture(track: VideoTrack, element: HTMLVideoElement): () => void {
  shown.set(element, track);
  track.attach(element);
  return () => {
    shown.delete(element);
    queueMicrotask(() => {
      if (shown.get(element) !== track) track.detach(element);
    });
  };
}
