// The window that lies over the game being played.
import type { BrowserWindow } from "electron";
import type { NotificationRequest } from "../../../../bridge/records/NotificationRequest";
import { loadOverlaySettings } from "./settings";

/** Once, when the app opens. */
export function startOverlay(): void {
  loadOverlaySettings();
}

/** Leaves alone what the main window's look changes. */
export const isOverlayWindow = (_window: BrowserWindow): boolean => false;

/** Whether it shows the notification in the game, so that the system need not. */
export const overlayNotification = (_request: NotificationRequest): boolean => false;

export function overlayClear(_key: string): void {}
