// The notifications that pages ask for, each under its key.
import { Notification } from "electron";
import type { NotificationRequest } from "../../../../bridge/records/NotificationRequest";
import { forward } from "../../basics/events";
import { isWindows } from "../../basics/platform";
import { APP_ICON } from "../../windows/appFiles";
import { showWindow } from "../../windows/mainWindow";
import { TEXT_MAX } from "./ownNotices";
import { cleanPicture } from "./picture";
import { replyTarget, sendReply } from "./replies";

const TITLE_MAX = 100;
const REPLY_BOX = {
  hasReply: true,
  replyPlaceholder: isWindows ? "Reply… (Ctrl+Enter sends)" : "Reply…",
};

const shown = new Map<string, Notification>();

export function clearNotification(key: string): void {
  const notification = shown.get(key);
  shown.delete(key);
  notification?.close();
}

export function clearAllNotifications(): void {
  for (const key of [...shown.keys()]) clearNotification(key);
}

function clickThrough({ key, conversationId }: NotificationRequest): void {
  showWindow();
  forward({ type: "notification:click", conversationId, key });
  clearNotification(key);
}

function plainNotification(request: NotificationRequest): Notification {
  const chat = replyTarget(request);
  const notification = new Notification({
    title: request.title.slice(0, TITLE_MAX),
    body: request.body.slice(0, TEXT_MAX),
    icon: cleanPicture(request.icon) ?? APP_ICON,
    // The pages play sounds of their own.
    silent: true,
    timeoutType: request.call ? "never" : "default",
    urgency: request.call ? "critical" : "normal",
    ...(chat && REPLY_BOX),
  });
  notification.on("click", () => clickThrough(request));
  if (chat) {
    notification.on("reply", ({ reply }) => {
      clearNotification(request.key);
      sendReply(chat, reply);
    });
  }
  return notification;
}

export function showNotification(request: NotificationRequest): void {
  if (!Notification.isSupported()) return;
  const { key } = request;
  clearNotification(key);

  const notification = plainNotification(request);
  // The system may report its end when a newer one has the key already.
  const forget = () => shown.get(key) === notification && shown.delete(key);
  notification.on("close", forget).on("failed", forget);
  shown.set(key, notification);
  notification.show();
}
