import type { BrowserWindow } from "electron";

let current: BrowserWindow | null = null;

/** Never a destroyed window: nearly every call on one throws. */
export const mainWindow = (): BrowserWindow | null => (current?.isDestroyed() ? null : current);

export function setMainWindow(window: BrowserWindow): void {
  current = window;
}

/** Brings the main window to the front, from wherever it is. */
export function showWindow(): void {
  const window = mainWindow();
  if (!window) return;
  if (window.isMinimized()) window.restore();
  window.show();
  window.focus();
}
