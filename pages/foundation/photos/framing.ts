// Where a picture lies behind the cropper's square frame. It always covers the whole frame.

/** The edge of the frame on screen, in pixels. */
export const FRAME = 320;
export const ZOOM_MAX = 4;

/** At zoom 1 the picture's shorter side just fills the frame. */
export interface Framing {
  /** The picture's own size. */
  width: number;
  height: number;
  zoom: number;
  /** How far the picture's centre lies right of and below the frame's, in the frame's pixels. */
  x: number;
  y: number;
}

export const centred = (width: number, height: number): Framing => ({
  width,
  height,
  zoom: 1,
  x: 0,
  y: 0,
});

/** The picture's box in the frame. */
export function placeOf({ width, height, zoom, x, y }: Framing) {
  const shorter = Math.min(width, height);
  const shown = {
    width: (width / shorter) * FRAME * zoom,
    height: (height / shorter) * FRAME * zoom,
  };
  return { left: (FRAME - shown.width) / 2 + x, top: (FRAME - shown.height) / 2 + y, ...shown };
}

const within = (value: number, least: number, most: number) =>
  Math.min(most, Math.max(least, value));

export function movedTo(framing: Framing, x: number, y: number): Framing {
  const { width, height } = placeOf(framing);
  const held = (offset: number, side: number) =>
    within(offset, (FRAME - side) / 2, (side - FRAME) / 2);
  return { ...framing, x: held(x, width), y: held(y, height) };
}

/** The point under the frame's centre stays there, as far as the edges allow. */
export function zoomedTo(framing: Framing, wanted: number): Framing {
  const zoom = within(wanted, 1, ZOOM_MAX);
  const growth = zoom / framing.zoom;
  return movedTo({ ...framing, zoom }, framing.x * growth, framing.y * growth);
}

/** A step from one framing to the next. */
export type Reframe = (framing: Framing) => Framing;

export const zoomBy =
  (factor: number): Reframe =>
  (framing) =>
    zoomedTo(framing, framing.zoom * factor);

const moveBy =
  (right: number, down: number): Reframe =>
  (framing) =>
    movedTo(framing, framing.x + right, framing.y + down);

const KEY_ZOOM = 1.1;
const KEY_STEP = 10;
const LONG_KEY_STEP = 40;

/** An arrow looks that way, so the picture moves against it. */
export function reframeFor({ key, shiftKey }: { key: string; shiftKey: boolean }) {
  const step = shiftKey ? LONG_KEY_STEP : KEY_STEP;
  return new Map([
    ["ArrowLeft", moveBy(step, 0)],
    ["ArrowRight", moveBy(-step, 0)],
    ["ArrowUp", moveBy(0, step)],
    ["ArrowDown", moveBy(0, -step)],
    ["+", zoomBy(KEY_ZOOM)],
    ["=", zoomBy(KEY_ZOOM)],
    ["-", zoomBy(1 / KEY_ZOOM)],
  ]).get(key);
}
