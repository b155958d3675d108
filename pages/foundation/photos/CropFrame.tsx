import { type KeyboardEvent, type PointerEvent, type ReactNode, useEffect, useRef } from "react";
import { FRAME, type Framing, movedTo, type Reframe, reframeFor, zoomBy } from "./framing";
import styles from "./PhotoCropper.module.css";

const WHEEL_ZOOM = 1.08;

/** The keys work on the frame, so it has the focus first. */
const FIRST_FOCUS = { tabIndex: 0, "data-autofocus": true };

interface Props {
  framing: Framing;
  reframe: (step: Reframe) => void;
  onEnter: () => void;
  /** The picture. */
  children: ReactNode;
}

/** The square in which pointer, wheel and keys move a picture behind the round guide. */
export function CropFrame({ framing, reframe, onEnter, children }: Props) {
  const frame = useRef<HTMLDivElement>(null);
  /** Where the pointer would be with the picture centred. */
  const drag = useRef<{ pointerId: number; x: number; y: number }>(null);

  // React's own wheel listeners are passive: they could not keep the page from scrolling.
  useEffect(() => {
    const element = frame.current;
    function onWheel(event: WheelEvent) {
      event.preventDefault();
      reframe(zoomBy(event.deltaY < 0 ? WHEEL_ZOOM : 1 / WHEEL_ZOOM));
    }
    element?.addEventListener("wheel", onWheel, { passive: false });
    return () => element?.removeEventListener("wheel", onWheel);
  }, [reframe]);

  function grab({ currentTarget, pointerId, clientX, clientY }: PointerEvent) {
    if (drag.current) return;
    currentTarget.setPointerCapture(pointerId);
    drag.current = { pointerId, x: clientX - framing.x, y: clientY - framing.y };
  }

  function pull({ pointerId, clientX, clientY }: PointerEvent) {
    const start = drag.current;
    if (start?.pointerId !== pointerId) return;
    reframe((old) => movedTo(old, clientX - start.x, clientY - start.y));
  }

  function letGo({ pointerId }: PointerEvent) {
    if (drag.current?.pointerId === pointerId) drag.current = null;
  }

  function onKeyDown(event: KeyboardEvent) {
    const step = reframeFor(event);
    if (!step && event.key !== "Enter") return;
    event.preventDefault();
    if (step) reframe(step);
    else onEnter();
  }

  return (
    <div
      ref={frame}
      className={styles.frame}
      style={{ width: FRAME, height: FRAME }}
      role="application"
      aria-label="Photo position. Arrow keys move it, plus and minus zoom, Enter applies."
      {...FIRST_FOCUS}
      onPointerDown={grab}
      onPointerMove={pull}
      onLostPointerCapture={letGo}
      onKeyDown={onKeyDown}
    >
      {children}
    </div>
  );
}
