import type { BrowserWindow } from "electron";
import { zoomFactor } from "../settings/appearance";

let current: BrowserWindow | null = null;

/** Never a destroyed window: nearly every call on one throws. */
export const mainWindow = (): BrowserWindow | null => (current?.isDestroyed() ? null : current);

export function setMainWindow(window: BrowserWindow): void {
  current = window;
}

/** By the text size that the person has chosen. */
export const zoomMainWindow = (): void => mainWindow()?.webContents.setZoomFactor(zoomFactor());

/** From wherever it is: hidden, minimised or behind others. */
export function bringToFront(window: BrowserWindow): void {
  if (window.isMinimized()) window.restore();
  window.show();
  window.focus();
}

export function showWindow(): void {
  const window = mainWindow();
  if (window) bringToFront(window);
}
