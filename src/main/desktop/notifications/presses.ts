// Presses on the toasts of Windows, those of earlier runs too.
import { createHash } from "node:crypto";
import { type ActivationArguments, app, Notification } from "electron";
import { build } from "../../../../bridge/build";
import type { ToastButtonId } from "../../../../bridge/records/NotificationRequest";
import { forward } from "../../basics/events";
import { isWindows } from "../../basics/platform";
import {
  markRead,
  muteConversation,
  muteConversationUntil,
  tellChatChanged,
} from "../../server/chatCalls";
import { takeUpSession } from "../../server/currentSession";
import { isSignedIn, sessionUserId } from "../../session/token";
import { replyTarget, sendReply } from "./replies";
import { clearNotification, clickThrough, comeForward, isShown } from "./shown";
import { payloadFrom, type ToastPayload } from "./toastArguments";

const SAME_PRESS_MS = 3000;
const MORNING_HOUR = 8;

/** When each was last taken. */
const taken = new Map<string, number>();

/** Windows can deliver one press twice. */
function isRepeated(press: string): boolean {
  const now = performance.now();
  for (const [each, at] of taken) if (now - at > SAME_PRESS_MS) taken.delete(each);
  if (taken.has(press)) return true;
  taken.set(press, now);
  return false;
}

function tomorrowMorning(): string {
  const now = new Date();
  const morning = new Date(now.getFullYear(), now.getMonth(), now.getDate() + 1, MORNING_HOUR);
  return morning.toISOString();
}

type ChatChange = (conversationId: string) => Promise<unknown>;

const CHAT_CHANGES = new Map<ToastButtonId, ChatChange>([
  ["read", markRead],
  ["mute-1h", (chat) => muteConversation(chat, "1h")],
  ["mute-tomorrow", (chat) => muteConversationUntil(chat, tomorrowMorning())],
]);

/** What the page does for these needs no eyes. */
const UNSEEN: ToastButtonId[] = ["decline", "not-now", "accept", "mute-live"];

async function changeChat(change: ChatChange, conversationId: string, userId: string | null) {
  await takeUpSession();
  if (!isSignedIn(userId)) return;
  await change(conversationId);
  // After a failure too.
  tellChatChanged(conversationId);
}

function pressButton(button: ToastButtonId, { key, conversationId, userId }: ToastPayload): void {
  clearNotification(key);
  const change = conversationId && CHAT_CHANGES.get(button);
  if (change) return void changeChat(change, conversationId, userId);

  const opensStream = button === "open" && key.startsWith("live:");
  if (!opensStream && !UNSEEN.includes(button)) comeForward();
  if (button === "open" && !opensStream) return;
  forward({ type: "notification:action", key, action: button, conversationId });
}

export function takePress(press: ActivationArguments): void {
  const payload = payloadFrom(press.arguments);
  const isReply = press.type === "reply";
  const typed = isReply ? press.reply || press.userInputs?.reply || "" : "";
  if (!payload || isRepeated(press.arguments + typed)) return;

  const { key, conversationId, userId, button } = payload;
  const isForAnother = sessionUserId() !== null && !isSignedIn(userId);
  if (isReply) {
    if (!isForAnother) clearNotification(key);
    const chat = replyTarget(payload);
    if (chat) void sendReply(chat, typed, userId, () => isShown(key));
  } else if (isForAnother) {
    return;
  } else if (button) {
    pressButton(button, payload);
  } else {
    clickThrough(key, conversationId);
  }
}

/** Windows starts the app by it for a press on an older toast. Unset, it is another in each run. */
function activatorId(): string {
  const digits = createHash("sha1").update(build.appId).digest("hex");
  return digits.replace(/^(.{8})(.{4})(.{4})(.{4})(.{12}).*/, "{$1-$2-$3-$4-$5}");
}

/** Once, at the start: before any toast is shown. */
export function listenToNotificationPresses(): void {
  if (!isWindows) return;
  app.setToastActivatorCLSID(activatorId());
  Notification.handleActivation(takePress);
  // Electron takes in no press on an older toast before its first call about notifications.
  Notification.isSupported();
}
