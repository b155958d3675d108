// What the host says for itself. These have no key, and nothing clears them.
import { Notification } from "electron";
import { build } from "../../../../bridge/build";
import { isMac, isWindows } from "../../basics/platform";
import { APP_ICON } from "../../windows/appFiles";
import { showWindow } from "../../windows/mainWindow";
import { openOutside } from "../../windows/outsideLinks";
import { BODY_MAX, cut } from "./texts";

const MAC_SETTINGS = "x-apple.systempreferences:com.apple.Notifications-Settings.extension";

const TEST = {
  title: "Notifications work!",
  body: "This is how new messages and calls will show up.",
};
const WELCOME = {
  title: "Nimbro notifications are on",
  body: "New messages and calls will show up here when Nimbro isn’t in front.",
};

/** What nothing holds is collected. Its press is lost then, and macOS takes it away. */
const held = new Set<Notification>();

function show(look: { title: string; body: string; icon?: string }): Notification {
  const notification = new Notification({ ...look, silent: true });
  held.add(notification);
  // Timed out, it may still be pressed in the notification centre.
  notification.on("close", ({ reason }) => {
    if (reason !== "timedOut") held.delete(notification);
  });
  notification.show();
  return notification;
}

/** The first one also makes macOS ask the person whether they want any. */
export function showTestNotification(welcome: boolean): boolean {
  if (!Notification.isSupported()) return false;
  show({ ...(welcome ? WELCOME : TEST), icon: APP_ICON }).on("click", showWindow);
  return true;
}

export function showReplyFailure(reason: string): void {
  if (!Notification.isSupported()) return;
  show({ title: "Your reply wasn’t sent", body: cut(reason, BODY_MAX) });
}

export function openNotificationSettings(): void {
  if (isMac) openOutside(`${MAC_SETTINGS}?id=${build.appId}`);
  if (isWindows) openOutside("ms-settings:notifications");
}
