import { type ReactNode, useEffect, useState } from "react";
import { createPortal } from "react-dom";
import { Around } from "./around";
import { Covered } from "./Coverable";

/** Draws its content where no screen can clip or move it. In full screen, only that part shows. */
export function OverPage({ children }: { children: ReactNode }) {
  const [full] = useState(() => document.fullscreenElement);
  // Nothing can be drawn in a video that fills the screen by itself: it makes way.
  const isVideo = full?.matches("video") ?? false;
  useEffect(() => {
    if (isVideo) document.exitFullscreen().catch(() => {});
  }, [isVideo]);
  const place = full && !isVideo ? full : document.body;
  return createPortal(
    <Covered value={false}>
      <Around value={null}>{children}</Around>
    </Covered>,
    place,
  );
}
