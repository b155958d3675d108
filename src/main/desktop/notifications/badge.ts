import { app, type BrowserWindow, type NativeImage } from "electron";
import { isWholeNumber } from "../../../../bridge/checks";
import { isMac, isWindows } from "../../basics/platform";
import { cleanPicture } from "./picture";

const badgeNumber = (count: number) => (isWholeNumber(count, 1) ? Math.min(count, 999) : 0);

function badgeText(unread: number): string {
  if (unread === 0) return "";
  return unread > 99 ? "99+" : String(unread);
}

let endRedrawing = () => {};

/** Windows draws no number itself. The badge lies on the window's button, and goes with it. */
function badgeButton(window: BrowserWindow, unread: number, picture: NativeImage | null): void {
  const draw = () => window.setOverlayIcon(picture, unread > 0 ? `${unread} unread` : "");
  endRedrawing();
  endRedrawing = () => window.off("show", draw);
  window.on("show", draw);
  draw();
}

/** The unread count on the app's icon. */
export function setBadge(window: BrowserWindow | null, count: number, picture?: unknown): void {
  const unread = badgeNumber(count);
  if (isMac) app.dock?.setBadge(badgeText(unread));
  else if (!isWindows) app.setBadgeCount(unread);
  else if (window) badgeButton(window, unread, unread > 0 ? cleanPicture(picture) : null);
}
