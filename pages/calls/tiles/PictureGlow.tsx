import { type RefObject, useEffect, useRef } from "react";
import styles from "./TrackVideo.module.css";

/** Of the copy. It is blurred this small, and drawn large. */
const SIZE = 32;
const PAUSE_MS = 1000;

/** How much of the last copy each new one replaces, so that the light changes softly. */
const SHARE = 0.5;

/**
 * A soft copy of a picture behind it. Reading a picture holds the page up for a moment, so it is done
 * seldom, when the page is idle, and not for pictures out of sight: those have no new frames.
 */
export function PictureGlow({ video }: { video: RefObject<HTMLVideoElement | null> }) {
  const canvas = useRef<HTMLCanvasElement>(null);
  useEffect(() => {
    const source = video.current;
    const brush = canvas.current?.getContext("2d");
    if (!source || !brush) return;
    let frame = 0;
    let rest = 0;
    let timer: ReturnType<typeof setTimeout>;
    const draw = () => {
      brush.filter = "blur(3px) brightness(0.55) saturate(1.2)";
      brush.drawImage(source, -2, -2, SIZE + 4, SIZE + 4);
      brush.globalAlpha = SHARE;
      timer = setTimeout(waitForFrame, PAUSE_MS);
    };
    const waitForFrame = () => {
      frame = source.requestVideoFrameCallback(() => {
        rest = requestIdleCallback(draw);
      });
    };
    if (source.readyState >= source.HAVE_CURRENT_DATA) draw();
    else waitForFrame();
    return () => {
      clearTimeout(timer);
      cancelIdleCallback(rest);
      source.cancelVideoFrameCallback(frame);
    };
  }, [video]);
  return <canvas ref={canvas} className={styles.glow} width={SIZE} height={SIZE} />;
}
