import { mkdirSync } from "node:fs";
import { app } from "electron";
import { focusLaunchWindow } from "../updates/launchWindow";
import { isSecondWindow } from "../windows/developmentRun";
import { showWindow } from "../windows/mainWindow";
import { handleDeepLinkArgv } from "./deepLinks";
import { handleTaskArgv } from "./shortcuts";

/** A later start hands its command line to the running app, and quits. */
function handleSecondInstance(argv: readonly string[]): void {
  if (!handleDeepLinkArgv(argv) && !handleTaskArgv(argv)) showWindow();
  focusLaunchWindow();
}

/** One process runs for each data folder. False when another one has this folder already. */
export function claimDataFolder(): boolean {
  if (isSecondWindow) {
    const folder = `${app.getPath("userData")}-second`;
    mkdirSync(folder, { recursive: true });
    app.setPath("userData", folder);
  }
  if (!app.requestSingleInstanceLock()) return false;
  app.on("second-instance", (_event, argv) => handleSecondInstance(argv));
  return true;
}
