import { BrowserWindow } from "electron";
import { EVENT_CHANNEL } from "../../../bridge/contract";
import type { AppEvent } from "../../../bridge/records/AppEvent";

/** Hands a value to the pages of the given windows; of all, when none are named. */
export function sendToPages(
  channel: string,
  value: unknown,
  windows = BrowserWindow.getAllWindows(),
): void {
  for (const window of windows) {
    if (window.isDestroyed() || window.webContents.isDestroyed()) continue;
    window.webContents.send(channel, value);
  }
}

export const forward = (event: AppEvent, windows?: BrowserWindow[]): void =>
  sendToPages(EVENT_CHANNEL, event, windows);
