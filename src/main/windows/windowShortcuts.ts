import { app, Menu } from "electron";
import { isMac } from "../basics/platform";
import { isDevelopmentRun } from "./developmentRun";

/** For every window from now on: F12 for developers, and no developer keys for anybody else. */
export function watchWindowShortcuts(): void {
  if (isDevelopmentRun) {
    app.on("browser-window-created", (_created, { webContents }) => {
      webContents.on("before-input-event", (_event, { type, code }) => {
        if (type === "keyDown" && code === "F12") webContents.toggleDevTools();
      });
    });
  } else if (!isMac) {
    // Electron's own menu would bring reloading, zooming and the developer tools, with their keys.
    Menu.setApplicationMenu(null);
  }
}
