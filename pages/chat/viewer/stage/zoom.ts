// How a photo lies on the viewer's stage. Points and pans are in pixels from the stage's centre.
import type { Point, Size } from "../../../foundation/layers/placement";

const ZOOM_MAX = 8;
const ZOOM_STEP = 1.25;
/** Scales that differ by no more are the same. */
const NEARLY = 0.000001;
const CENTRE: Point = { x: 0, y: 0 };

export type Way = "in" | "out";

/** What its person has chosen. Without a zoom the photo fits the stage. */
export interface View {
  zoom: number | null;
  pan: Point;
}

export const AT_FIT: View = { zoom: null, pan: CENTRE };

/** The picture's own size, and the part of the stage that is its. Zero where not known yet. */
export interface Room {
  size: Size;
  box: Size;
}

/** Never more than 1: a small picture stays as it is. */
function fitScale(size: Size, box: Size): number {
  if (Math.min(size.width, size.height, box.width, box.height) <= 0) return 1;
  return Math.min(1, box.width / size.width, box.height / size.height);
}

export function stepZoom(scale: number, fit: number, way: Way): number | null {
  const to = way === "in" ? Math.min(ZOOM_MAX, scale * ZOOM_STEP) : scale / ZOOM_STEP;
  return to > fit + NEARLY ? to : null;
}

/** To the picture's own size and back, or to twice that where it fits. */
export function toggleZoom(zoom: number | null, fit: number): number | null {
  if (zoom !== null && zoom > fit + NEARLY) return null;
  return fit < 1 ? 1 : Math.min(ZOOM_MAX, 2 * fit);
}

/** Keeps the same spot of the picture under a point. */
function zoomAround(pan: Point, from: number, to: number, point: Point): Point {
  const along = (place: number, start: number) => place - ((place - start) * to) / from;
  return { x: along(point.x, pan.x), y: along(point.y, pan.y) };
}

/** Each edge of the picture can come as far as that edge of the box, and no further. */
function clampPan(pan: Point, size: Size, scale: number, box: Size): Point {
  const held = (place: number, length: number, room: number) => {
    const reach = Math.max(0, (length * scale - room) / 2);
    return Math.max(-reach, Math.min(reach, place));
  };
  return { x: held(pan.x, size.width, box.width), y: held(pan.y, size.height, box.height) };
}

/** What to draw of a view in a room, which may have grown since. */
export function layOut({ zoom, pan }: View, { size, box }: Room) {
  const fit = fitScale(size, box);
  if (zoom === null || zoom <= fit + NEARLY) {
    return { fit, zoom: null, scale: fit, pan: CENTRE, isLargest: false };
  }
  const isLargest = zoom >= ZOOM_MAX - NEARLY;
  return { fit, zoom, scale: zoom, pan: clampPan(pan, size, zoom, box), isLargest };
}

export type Layout = ReturnType<typeof layOut>;

export function zoomedTo(view: View, room: Room, to: number | null, point = CENTRE): View {
  const { fit, scale, pan } = layOut(view, room);
  if (to === null || to <= fit + NEARLY) return AT_FIT;
  const zoom = Math.min(ZOOM_MAX, to);
  return { zoom, pan: clampPan(zoomAround(pan, scale, zoom, point), room.size, zoom, room.box) };
}
