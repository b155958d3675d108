import { app, nativeTheme } from "electron";
import type { AppSettings, AppSettingsChanges } from "../../../bridge/records/AppSettings";
import { sendAppearance } from "./appearance";
import { readSettings, storedSettings, storeSettings } from "./settingsFile";
import { opensAtLogin, setOpenAtLogin, startupAvailable } from "./startAtLogin";

interface SettingsNeeds {
  /** Runs after each change of `closeToTray`. */
  updateTray(): void;
  /** Runs after each change of `textSize`. */
  zoomMainWindow(): void;
}

let needs: SettingsNeeds | undefined;

export function loadAppSettings(given: SettingsNeeds): void {
  needs = given;
  readSettings();
  nativeTheme.themeSource = storedSettings().theme;
}

export const getAppSettings = (): AppSettings => ({
  version: app.getVersion(),
  ...structuredClone(storedSettings()),
  openAtLogin: opensAtLogin(),
  startupAvailable: startupAvailable(),
});

/** Stores and applies changes that have passed `isAppSettingsChanges`. */
export function setAppSettings({ openAtLogin, ...changes }: AppSettingsChanges): AppSettings {
  if (Object.keys(changes).length > 0) {
    const before = storedSettings();
    storeSettings({
      ...before,
      ...changes,
      sounds: { ...before.sounds, ...changes.sounds },
      notifications: { ...before.notifications, ...changes.notifications },
    });
  }

  if (changes.closeToTray !== undefined) needs?.updateTray();
  if (changes.theme) nativeTheme.themeSource = changes.theme;
  if (changes.theme || changes.accent) sendAppearance();
  if (changes.textSize) needs?.zoomMainWindow();
  // The system keeps this one.
  if (openAtLogin !== undefined) setOpenAtLogin(openAtLogin);
  return getAppSettings();
}
