import { type RefObject, useEffect, useEffectEvent, useRef } from "react";
import type { Point } from "../../../foundation/layers/placement";
import type { Zoom } from "./useZoom";
import { toggleZoom } from "./zoom";

/** By how much a pixel of the wheel zooms. A pinch on a touchpad comes as a wheel with Ctrl. */
const WHEEL_RATE = 0.0025;
const PINCH_RATE = 0.01;
const CLICK_REACH = 3;

interface Drag {
  pointerId: number;
  from: Point;
  pan: Point;
  moved: boolean;
}

/** Wheel and pointer on the stage: zoom, pan, and a press beside the photo, which closes. */
export function useStagePointer(
  stage: RefObject<HTMLElement | null>,
  { layout, zoomTo, panTo }: Zoom,
  onClose: () => void,
): void {
  const drag = useRef<Drag>(null);
  const isZoomed = layout.zoom !== null;

  function fromCentre({ clientX, clientY }: MouseEvent): Point | undefined {
    const place = stage.current?.getBoundingClientRect();
    return (
      place && {
        x: clientX - place.left - place.width / 2,
        y: clientY - place.top - place.height / 2,
      }
    );
  }

  const onWheel = useEffectEvent((event: WheelEvent) => {
    event.preventDefault();
    const factor = Math.exp(-event.deltaY * (event.ctrlKey ? PINCH_RATE : WHEEL_RATE));
    zoomTo(({ scale }) => scale * factor, fromCentre(event));
  });

  const grab = useEffectEvent(({ button, pointerId, clientX, clientY }: PointerEvent) => {
    if (button !== 0) return;
    if (isZoomed) stage.current?.setPointerCapture(pointerId);
    drag.current = { pointerId, from: { x: clientX, y: clientY }, pan: layout.pan, moved: false };
  });

  const pull = useEffectEvent(({ pointerId, buttons, clientX, clientY }: PointerEvent) => {
    // It may have been let go outside the stage.
    if (buttons === 0) drag.current = null;
    const start = drag.current;
    if (start?.pointerId !== pointerId) return;
    const way = { x: clientX - start.from.x, y: clientY - start.from.y };
    start.moved ||= Math.abs(way.x) + Math.abs(way.y) > CLICK_REACH;
    if (start.moved && isZoomed) panTo({ x: start.pan.x + way.x, y: start.pan.y + way.y });
  });

  const onClick = useEffectEvent(({ target }: MouseEvent) => {
    const isDragged = drag.current?.moved;
    drag.current = null;
    if (!isDragged && !isZoomed && target === stage.current) onClose();
  });

  const onDoubleClick = useEffectEvent((event: MouseEvent) =>
    zoomTo(({ zoom, fit }) => toggleZoom(zoom, fit), fromCentre(event)),
  );

  useEffect(() => {
    const listening = new AbortController();
    const { signal } = listening;
    // React's own wheel listeners are passive: they could not keep the page from zooming.
    stage.current?.addEventListener("wheel", onWheel, { passive: false, signal });
    stage.current?.addEventListener("pointerdown", grab, { signal });
    stage.current?.addEventListener("pointermove", pull, { signal });
    stage.current?.addEventListener("click", onClick, { signal });
    stage.current?.addEventListener("dblclick", onDoubleClick, { signal });
    return () => listening.abort();
  }, [stage]);
}
