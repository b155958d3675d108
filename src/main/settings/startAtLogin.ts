import { app } from "electron";
import { isMac, isWindows } from "../basics/platform";
import { storedSettings } from "./settingsFile";

const STARTUP_ARG = "--hidden";

export const startupAvailable = (): boolean => app.isPackaged && (isWindows || isMac);

export const opensAtLogin = (): boolean =>
  startupAvailable() && app.getLoginItemSettings({ args: [STARTUP_ARG] }).openAtLogin;

export function setOpenAtLogin(openAtLogin: boolean): void {
  if (startupAvailable()) app.setLoginItemSettings({ openAtLogin, args: [STARTUP_ARG] });
}

export function startedAtLogin(): boolean {
  if (process.argv.includes(STARTUP_ARG)) return true;
  try {
    // A login item of macOS carries no arguments.
    return isMac && app.isPackaged && app.getLoginItemSettings().wasOpenedAtLogin;
  } catch {
    return false;
  }
}

export const startHidden = (): boolean => startedAtLogin() && storedSettings().closeToTray;
