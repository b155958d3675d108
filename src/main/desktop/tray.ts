/*
 * Keeps at most one tray icon, in step with the stored `closeToTray` setting. `updateTray` reads
 * the setting anew and makes or destroys the icon, so it has to run again after each change of the
 * setting. The shared `tray` variable is also what `hasTray` answers from.
 */
import { app, Menu, type NativeImage, nativeImage, Tray } from "electron";
import { isMac } from "../basics/platform";
import { storedSettings } from "../settings/settingsFile";
import { APP_ICON, TRAY_TEMPLATE } from "../windows/appFiles";
import { showWindow } from "../windows/mainWindow";

/**
 * Held here for as long as the icon should stay: Electron removes the icon of a `Tray` that is
 * garbage collected.
 */
let tray: Tray | null = null;

export const hasTray = (): boolean => tray !== null;

function trayPicture(): NativeImage {
  if (!isMac) return nativeImage.createFromPath(APP_ICON).resize({ width: 16, height: 16 });
  const picture = nativeImage.createFromPath(TRAY_TEMPLATE);
  // The system tints it to suit the menu bar.
  picture.setTemplateImage(true);
  return picture;
}

function makeTray(): Tray {
  const icon = new Tray(trayPicture());
  icon.setToolTip("Nimbro");
  icon.setContextMenu(
    Menu.buildFromTemplate([
      { label: "Open Nimbro", click: showWindow },
      { type: "separator" },
      { label: "Quit Nimbro", click: () => app.quit() },
    ]),
  );
  // On macOS a click opens the menu.
  if (!isMac) icon.on("click", showWindow);
  return icon;
}

/** The icon is there while `closeToTray` is on. */
export function updateTray(): void {
  if (!storedSettings().closeToTray) {
    tray?.destroy();
    tray = null;
    return;
  }
  try {
    // An icon that is already there is kept. If making one throws, `tray` stays null, so `hasTray`
    // says false and the next call tries again.
    tray ??= makeTray();
  } catch (error) {
    console.error("Couldn't add the tray icon", error);
  }
}
