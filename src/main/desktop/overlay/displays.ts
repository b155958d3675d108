// Windows counts in pixels of the screen, Electron in points, which are larger on a fine display.
import { type Rectangle, screen } from "electron";

export function inPoints(pixels: Rectangle | null): Rectangle | null {
  try {
    return pixels && screen.screenToDipRect(null, pixels);
  } catch {
    return null;
  }
}

/** The whole display that a window is on, or the first one. */
export const displayOf = (window: Rectangle | null | undefined): Rectangle =>
  (window ? screen.getDisplayMatching(window) : screen.getPrimaryDisplay()).bounds;

export function fillsDisplay(window: Rectangle): boolean {
  const { x, y, width, height } = displayOf(window);
  return window.x <= x && window.y <= y && window.width >= width && window.height >= height;
}

const SIDES = ["x", "y", "width", "height"] as const;

/** A point is not always a whole number of pixels: a window may be one off from what it was told. */
export const isLaidOver = (window: Rectangle, display: Rectangle): boolean =>
  SIDES.every((side) => Math.abs(window[side] - display[side]) <= 1);
