import { app, type BrowserWindow } from "electron";
import { isWholeNumber } from "../../../../bridge/checks";
import { isMac, isWindows } from "../../basics/platform";
import { cleanPicture } from "./picture";

const badgeNumber = (count: number) => (isWholeNumber(count, 1) ? Math.min(count, 999) : 0);

function badgeText(unread: number): string {
  if (unread === 0) return "";
  return unread > 99 ? "99+" : String(unread);
}

/** The unread count on the app's icon. Windows draws no number itself, and shows the picture. */
export function setBadge(window: BrowserWindow | null, count: number, picture?: unknown): void {
  const unread = badgeNumber(count);
  if (isMac) app.dock?.setBadge(badgeText(unread));
  else if (!isWindows) app.setBadgeCount(unread);
  else if (unread === 0) window?.setOverlayIcon(null, "");
  else window?.setOverlayIcon(cleanPicture(picture), `${unread} unread`);
}
