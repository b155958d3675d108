// Shows what pages ask for: on Windows as a toast with pictures and buttons, if its person likes.
import { Notification } from "electron";
import type { NotificationRequest } from "../../../../bridge/records/NotificationRequest";
import { isWindows } from "../../basics/platform";
import { sessionUserId } from "../../session/token";
import { storedSettings } from "../../settings/settingsFile";
import { APP_ICON } from "../../windows/appFiles";
import { cleanPicture, PICTURE_MAX } from "./picture";
import { takePress } from "./presses";
import { replyTarget, sendReply } from "./replies";
import { clearNotification, clickThrough, isShown, show } from "./shown";
import { BODY_MAX, cut, TITLE_MAX } from "./texts";
import { clickArguments } from "./toastArguments";
import { savePicture } from "./toastPictures";
import { buildToastXml } from "./toastXml";

const TOAST_PICTURE_MAX = 1_500_000;
const REPLY_BOX = {
  hasReply: true,
  replyPlaceholder: isWindows ? "Reply… (Ctrl+Enter sends)" : "Reply…",
};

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

function toast(request: NotificationRequest): Notification {
  const { key, conversationId, icon, rich } = request;
  const userId = sessionUserId();
  const pictures = {
    face: savePicture(icon, PICTURE_MAX),
    picture: savePicture(rich?.picture, TOAST_PICTURE_MAX),
  };
  const notification = new Notification({
    id: key,
    groupId: rich?.header?.id,
    toastXml: buildToastXml(request, pictures, userId),
  });
  // Replies and buttons reach `presses.ts` by themselves. A press on the toast itself does not,
  // while the app runs.
  const press = { type: "click", arguments: clickArguments({ key, conversationId, userId }) };
  notification.on("click", () => takePress(press));
  return notification;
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
