// The notifications that pages ask for, each under its key.
import { app, Notification } from "electron";
import type { NotificationRequest } from "../../../../bridge/records/NotificationRequest";
import { forward } from "../../basics/events";
import { isWindows } from "../../basics/platform";
import { sessionUserId, watchSession } from "../../session/token";
import { storedSettings } from "../../settings/settingsFile";
import { APP_ICON } from "../../windows/appFiles";
import { mainWindow, showWindow } from "../../windows/mainWindow";
import { isSayingGoodbye } from "../goodbye";
import { setBadge } from "./badge";
import { cleanPicture, PICTURE_MAX } from "./picture";
import { replyTarget, sendReply } from "./replies";
import { BODY_MAX, cut, TITLE_MAX } from "./texts";
import { savePicture } from "./toastPictures";
import { buildToastXml } from "./toastXml";

const TOAST_PICTURE_MAX = 1_500_000;
const REPLY_BOX = {
  hasReply: true,
  replyPlaceholder: isWindows ? "Reply… (Ctrl+Enter sends)" : "Reply…",
};

const shown = new Map<string, Notification>();

export const isShown = (key: string): boolean => shown.has(key);

export function clearNotification(key: string): void {
  const notification = shown.get(key);
  shown.delete(key);
  notification?.close();
}

export function endNotificationsInTime(): void {
  // The next person sees nothing of the last one's.
  watchSession({
    onEnd() {
      for (const key of [...shown.keys()]) clearNotification(key);
      setBadge(mainWindow(), 0);
    },
  });
  // A toast can start the app again. A plain reply box would take texts that nobody hears of, and
  // nothing else takes a call from the screen.
  app.on("will-quit", () => {
    for (const [key, { hasReply }] of [...shown]) {
      if (hasReply || key.startsWith("call:")) clearNotification(key);
    }
  });
}

/** A press still comes while the app says goodbye, with its window hidden. */
export function comeForward(): void {
  if (!isSayingGoodbye()) showWindow();
}

export function clickThrough(key: string, conversationId: string | null): void {
  comeForward();
  forward({ type: "notification:click", conversationId, key });
  clearNotification(key);
}

function plainNotification(request: NotificationRequest): Notification {
  const chat = replyTarget(request);
  const userId = sessionUserId();
  const notification = new Notification({
    title: cut(request.title, TITLE_MAX),
    body: cut(request.body, BODY_MAX),
    icon: cleanPicture(request.icon) ?? APP_ICON,
    // The pages play sounds of their own.
    silent: true,
    timeoutType: request.call ? "never" : "default",
    urgency: request.call ? "critical" : "normal",
    ...(chat && REPLY_BOX),
  });
  notification.on("click", () => clickThrough(request.key, request.conversationId));
  if (chat) {
    notification.on("reply", ({ reply }) => {
      clearNotification(request.key);
      void sendReply(chat, reply, userId, () => isShown(request.key));
    });
  }
  return notification;
}

/** Its presses come to `presses.ts`. */
function toast(request: NotificationRequest): Notification {
  const pictures = {
    face: savePicture(request.icon, PICTURE_MAX),
    picture: savePicture(request.rich?.picture, TOAST_PICTURE_MAX),
  };
  return new Notification({
    id: request.key,
    groupId: request.rich?.header?.id,
    toastXml: buildToastXml(request, pictures, sessionUserId()),
  });
}

function show(key: string, notification: Notification, onFailed?: () => void): void {
  // The system may report its end when a newer one has the key already.
  const forget = () => shown.get(key) === notification && shown.delete(key);
  notification.on("close", ({ reason }) => {
    // Windows still keeps it, in its notification centre.
    if (reason !== "timedOut") forget();
  });
  notification.on("failed", () => {
    if (forget()) onFailed?.();
  });
  shown.set(key, notification);
  notification.show();
}

export function showNotification(request: NotificationRequest): void {
  // A page may ask for one just as its person's session ends.
  if (!Notification.isSupported() || !sessionUserId()) return;
  const { key, rich } = request;
  clearNotification(key);

  const showPlain = () => show(key, plainNotification(request));
  const isRich = isWindows && rich && storedSettings().notifications.rich !== false;
  if (isRich) show(key, toast(request), showPlain);
  else showPlain();
}
