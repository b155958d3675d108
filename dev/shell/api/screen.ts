import { offer } from "./offer";

type Rectangle = Electron.Rectangle;

/** The displays, in points; the first is the main one. Each point is so many pixels wide and high. */
export const monitors = {
  displays: [{ x: 0, y: 0, width: 1920, height: 1080 }] as [Rectangle, ...Rectangle[]],
  scale: 1,
};

const common = (start: number, length: number, otherStart: number, otherLength: number) =>
  Math.max(0, Math.min(start + length, otherStart + otherLength) - Math.max(start, otherStart));

const overlap = (one: Rectangle, other: Rectangle) =>
  common(one.x, one.width, other.x, other.width) * common(one.y, one.height, other.y, other.height);

/** To whole numbers, and never smaller. */
function scaled({ x, y, width, height }: Rectangle, factor: number): Rectangle {
  const left = Math.floor(x * factor);
  const top = Math.floor(y * factor);
  return {
    x: left,
    y: top,
    width: Math.ceil((x + width) * factor) - left,
    height: Math.ceil((y + height) * factor) - top,
  };
}

/** Where a window comes to lie: on whole pixels. */
export const onPixels = (points: Rectangle): Rectangle =>
  scaled(scaled(points, monitors.scale), 1 / monitors.scale);

const display = (bounds: Rectangle) => ({ bounds }) as Electron.Display;

export const screen = offer<Electron.Screen>()({
  getPrimaryDisplay: () => display(monitors.displays[0]),
  getDisplayMatching: (rect) =>
    display(monitors.displays.reduce((a, b) => (overlap(b, rect) > overlap(a, rect) ? b : a))),
  screenToDipRect: (_window, rect) => scaled(rect, 1 / monitors.scale),
});
