import { app, type BrowserWindow, powerMonitor } from "electron";
import { isMac } from "../basics/platform";
import { mainWindow } from "../windows/mainWindow";
import { allowGoodbye, goodbyeFirst, skipGoodbye } from "./goodbye";
import { hasTray } from "./tray";

let quitting = false;

/** The app quits for real: from now on no window hides instead of closing, and no sound plays. */
export function markQuitting(): void {
  quitting = true;
  skipGoodbye();
}

/** The quit came to nothing, and the app goes on as before. */
export function unmarkQuitting(): void {
  quitting = false;
  allowGoodbye();
}

/** The dock or the tray icon has to be there to bring the window back. */
export const shouldHideOnClose = (): boolean => !quitting && (isMac || hasTray());

/** Nothing holds up a system that logs off or shuts down. Windows tells the window, others the app. */
export function watchShutdown(window: BrowserWindow): void {
  window.on("session-end", markQuitting);
  // Another app may still call this one off, so only the quit request that follows marks the end.
  powerMonitor.on("shutdown", skipGoodbye);
  window.once("closed", () => powerMonitor.off("shutdown", skipGoodbye));
}

export function installQuitRules({ isOpen }: { isOpen(): boolean }): void {
  app.on("before-quit", (event) => {
    if (goodbyeFirst(mainWindow())) event.preventDefault();
    else markQuitting();
  });
  // Listening from the start also keeps Electron from quitting by itself before the app is open.
  app.on("window-all-closed", () => {
    if (isOpen() && !isMac) app.quit();
  });
}
