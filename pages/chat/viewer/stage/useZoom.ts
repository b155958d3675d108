import { type RefObject, useLayoutEffect, useState } from "react";
import type { Attachment } from "../../../../bridge/records/Attachment";
import type { Point, Size } from "../../../foundation/layers/placement";
import { AT_FIT, type Layout, layOut, type View, zoomedTo } from "./zoom";

/** Free on each side of the photo, for the arrows. */
const SIDE = 100;
const FREE_HEIGHT = 16;

function useBox(stage: RefObject<HTMLElement | null>): Size {
  const [width, setWidth] = useState(0);
  const [height, setHeight] = useState(0);
  useLayoutEffect(() => {
    const element = stage.current;
    if (!element) return;
    const measure = () => {
      setWidth(Math.max(0, element.clientWidth - 2 * SIDE));
      setHeight(Math.max(0, element.clientHeight - FREE_HEIGHT));
    };
    // The observer alone would come a frame late.
    measure();
    const sizes = new ResizeObserver(measure);
    sizes.observe(element);
    return () => sizes.disconnect();
  }, [stage]);
  return { width, height };
}

interface Held extends View {
  photoId: string;
  /** For a photo whose record tells no size. */
  loadedSize: Size | null;
}

const freshFor = (photoId: string): Held => ({ ...AT_FIT, photoId, loadedSize: null });

/** How the photo lies on its stage. Every other photo starts at fit. */
export function useZoom({ id, width, height }: Attachment, stage: RefObject<HTMLElement | null>) {
  const box = useBox(stage);
  const [held, setHeld] = useState(() => freshFor(id));
  // Set while drawing, so that no frame shows one photo with the zoom of another.
  if (held.photoId !== id) setHeld(freshFor(id));

  const size = width && height ? { width, height } : held.loadedSize;
  const room = { size: size ?? { width: 0, height: 0 }, box };
  return {
    size,
    layout: layOut(held, room),
    takeSize: (loadedSize: Size) => setHeld((old) => ({ ...old, loadedSize })),
    panTo: (pan: Point) => setHeld((old) => ({ ...old, pan })),
    /** Several steps may come before the next frame: each goes on from the one before. */
    zoomTo: (target: (now: Layout) => number | null, point?: Point) =>
      setHeld((old) => ({
        ...old,
        ...(size && zoomedTo(old, room, target(layOut(old, room)), point)),
      })),
  };
}

export type Zoom = ReturnType<typeof useZoom>;
