// What the host says for itself. These have no key, and nothing clears them.
import { Notification } from "electron";
import { build } from "../../../../bridge/build";
import { isMac, isWindows } from "../../basics/platform";
import { APP_ICON } from "../../windows/appFiles";
import { showWindow } from "../../windows/mainWindow";
import { openOutside } from "../../windows/outsideLinks";

export const TEXT_MAX = 300;

const MAC_SETTINGS = "x-apple.systempreferences:com.apple.Notifications-Settings.extension";

const TEST = {
  title: "Notifications work!",
  body: "This is how new messages and calls will show up.",
};
const WELCOME = {
  title: "Nimbro notifications are on",
  body: "New messages and calls will show up here when Nimbro isn’t in front.",
};

/** A notification that nothing holds is collected, and its press is lost with it. */
const awaitingPress = new Set<Notification>();

/** The first one also makes macOS ask the person whether they want any. */
export function showTestNotification(welcome: boolean): boolean {
  if (!Notification.isSupported()) return false;
  const test = new Notification({ ...(welcome ? WELCOME : TEST), icon: APP_ICON, silent: true });
  awaitingPress.add(test);
  test.on("click", showWindow);
  test.on("close", () => awaitingPress.delete(test));
  test.show();
  return true;
}

export function showReplyFailure(reason: string): void {
  if (!Notification.isSupported()) return;
  const body = reason.slice(0, TEXT_MAX);
  new Notification({ title: "Your reply wasn’t sent", body, silent: true }).show();
}

export function openNotificationSettings(): void {
  if (isMac) openOutside(`${MAC_SETTINGS}?id=${build.appId}`);
  if (isWindows) openOutside("ms-settings:notifications");
}
