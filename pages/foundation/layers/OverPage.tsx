import { type ReactNode, useEffect, useState } from "react";
import { createPortal } from "react-dom";
import { placeForLayer } from "./underSky";

/** Draws its content where no screen can clip or move it. In full screen, only that part shows. */
export function OverPage({ children }: { children: ReactNode }) {
  const [full] = useState(() => document.fullscreenElement);
  const [place] = useState(placeForLayer);
  // Nothing can be drawn in a video that fills the screen by itself: it makes way.
  const isVideo = full?.matches("video") ?? false;
  useEffect(() => {
    if (isVideo) document.exitFullscreen().catch(() => {});
  }, [isVideo]);
  return createPortal(children, full && !isVideo ? full : place);
}
