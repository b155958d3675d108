import type { VideoTrack } from "livekit-client";
import { type ReactNode, useCallback, useLayoutEffect, useRef, useState } from "react";
import { isBackCamera } from "../../foundation/devices/backCamera";
import { PictureGlow } from "./PictureGlow";
import { cameraFit, type Fit, showPicture } from "./picture";
import styles from "./TrackVideo.module.css";

interface Props {
  track: VideoTrack;
  mirror?: boolean;
  /** "auto" fills the box unless too much of the picture would be cut off. */
  fit?: "auto" | Fit;
  /** Whether a blurred copy fills what the whole picture leaves free. */
  glow?: boolean;
  /** Stands here until the first picture has come. */
  poster?: ReactNode;
  /** Told the picture's own size. */
  onShape?: (width: number, height: number) => void;
}

/** The picture of a track. It makes no sound. */
export function TrackVideo({
  track,
  mirror = false,
  fit = "auto",
  glow = fit === "auto",
  poster,
  onShape,
}: Props) {
  const video = useRef<HTMLVideoElement>(null);
  const [fitting, setFitting] = useState<Fit>("cover");
  const [isBack, setBack] = useState(false);
  const [hasPicture, setHasPicture] = useState(false);
  const shownFit = fit === "auto" ? fitting : fit;

  const look = useCallback(() => {
    if (!video.current) return;
    const { videoWidth, videoHeight, clientWidth, clientHeight } = video.current;
    setFitting(cameraFit(videoWidth, videoHeight, clientWidth, clientHeight));
    setBack(isBackCamera(track.mediaStreamTrack));
  }, [track]);
  const onPicture = ({ currentTarget }: { currentTarget: HTMLVideoElement }) => {
    const { videoWidth, videoHeight } = currentTarget;
    look();
    if (!(videoWidth > 0 && videoHeight > 0)) return;
    setHasPicture(true);
    onShape?.(videoWidth, videoHeight);
  };

  useLayoutEffect(() => {
    const element = video.current;
    if (!element) return;
    const end = showPicture(track, element);
    const sizes = new ResizeObserver(look);
    sizes.observe(element);
    // Another camera may have taken over.
    track.on("restarted", look);
    look();
    return () => {
      track.off("restarted", look);
      sizes.disconnect();
      end();
    };
  }, [track, look]);

  return (
    <>
      <span className={styles.picture} data-mirrored={mirror && !isBack}>
        {glow && shownFit === "contain" && <PictureGlow video={video} />}
        <video
          ref={video}
          className={styles.video}
          style={{ objectFit: shownFit }}
          muted
          playsInline
          onLoadedMetadata={onPicture}
          onResize={onPicture}
        />
      </span>
      {!hasPicture && poster}
    </>
  );
}
