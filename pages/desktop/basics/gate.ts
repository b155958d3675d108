// Whether this page may ask for a desktop notification.
import type { NotificationSettings } from "../../../bridge/records/AppSettings";
import { inQuiet, isSilenced } from "../../foundation/sounds/rules";

let settings: NotificationSettings = { enabled: true, preview: true };

export function setNotificationSettings(next: NotificationSettings): void {
  settings = next;
}

/** Whether a notification may show a message's text and picture. */
export const previewsOn = () => settings.preview;

export const notificationsAllowed = () => settings.enabled && !isSilenced() && !inQuiet();

/** Whoever has the window in front sees the news there. */
export const shouldNotify = () => !document.hasFocus() && notificationsAllowed();
