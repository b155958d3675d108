import { BrowserWindow } from "electron";
import { EVENT_CHANNEL } from "../../../bridge/contract";
import type { AppEvent } from "../../../bridge/records/AppEvent";

/** Hands an event to the pages of the given windows; of all, when none are named. */
export function forward(event: AppEvent, windows = BrowserWindow.getAllWindows()): void {
  for (const window of windows) {
    if (window.isDestroyed() || window.webContents.isDestroyed()) continue;
    window.webContents.send(EVENT_CHANNEL, event);
  }
}
