import { app, type Input } from "electron";
import { isDevelopmentRun } from "./developmentRun";

/** The keys for reloading and for the developer tools in Electron's own menu of Windows and Linux. */
function isDeveloperKey({ control, shift, alt, key, code }: Input): boolean {
  // A layout may move a letter to another key, or have no Latin letters at all.
  const is = (letter: string) => key.toUpperCase() === letter || code === `Key${letter}`;
  return control && !alt && (is("R") || (shift && is("I")));
}

/** For every window from now on: F12 for developers, and no developer keys for anybody else. */
export function watchWindowShortcuts(): void {
  app.on("browser-window-created", (_created, { webContents }) => {
    webContents.on("before-input-event", (event, input) => {
      if (input.type !== "keyDown") return;
      if (isDevelopmentRun && input.code === "F12") webContents.toggleDevTools();
      if (!isDevelopmentRun && isDeveloperKey(input)) event.preventDefault();
    });
  });
}
