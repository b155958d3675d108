import type { Message } from "../../../../bridge/records/Message";
import type { User } from "../../../../bridge/records/User";
import { photoUrl } from "../../../chat/basics/attachmentAddresses";
import { attachmentSummary } from "../../../chat/basics/attachments";
import { chatTitle } from "../../../chat/basics/titles";
import { previewsOn, shouldNotify } from "../../../desktop/basics/gate";
import {
  MESSAGE_BUTTONS,
  type Notification,
  notify,
  replyHint,
} from "../../../desktop/basics/notify";
import { perSession } from "../../../foundation/answers/session";
import { shortBody } from "../../../foundation/text/previews";
import { firstName } from "../../../people/basics/names";
import { chatById } from "../chats/changes";
import { unseen } from "../chats/unseen";

/** Each costs a drawing here and a call to the system in the host: a burst is spread out. */
const AT_ONCE = 8;
const REST_MS = 100;

/** By chat, the newest notification that has yet to go out. */
const queue = perSession((ended) => ({ ended, waiting: new Map<string, () => void>(), sent: 0 }));

function sendWaiting(now = queue()): void {
  for (const [chatId, send] of now.waiting) {
    if (now.sent === AT_ONCE || now.ended.aborted) return;
    now.waiting.delete(chatId);
    // The chat may have been read meanwhile, or the window brought to the front.
    if (!unseen().has(chatId) || !shouldNotify()) continue;
    now.sent++;
    send();
    setTimeout(() => {
      now.sent--;
      sendWaiting(now);
    }, REST_MS);
  }
}

function bodyOf({ body, attachments }: Message, count: number): string {
  if (!previewsOn()) return count > 1 ? `${count} new messages` : "New message";
  const text = (shortBody(body) || attachmentSummary(attachments)).replace(/\s+/g, " ").trim();
  return count > 1 ? `${text} · +${count - 1} more` : text;
}

function show(message: Message, people: readonly User[], count: number): void {
  const { conversationId, senderId } = message;
  const chat = chatById(conversationId);
  const sender = [...(chat?.members ?? []), ...people].find(({ id }) => id === senderId);
  const name = sender?.displayName ?? "Someone";
  const group = chat?.kind === "group" ? chatTitle(chat) : null;

  const request: Notification = {
    key: conversationId,
    conversationId,
    title: group ? `${name} · ${group}` : name,
    body: bodyOf(message, count),
    rich: {
      kind: "message",
      attribution: `Nimbro · ${group ?? "Direct message"}`,
      header: { id: `chat:${conversationId}`, title: group ?? name },
      reply: replyHint(`Reply to ${group ?? (sender ? firstName(sender) : name)}`),
      buttons: MESSAGE_BUTTONS,
    },
  };
  const photo = message.attachments.find(({ kind }) => kind === "image");
  void notify(request, sender, photo && photoUrl(conversationId, photo.id, "preview"));
}

/** Each chat has one notification, which its next message replaces. */
export function notifyMessage(message: Message, people: readonly User[]): void {
  const { conversationId } = message;
  const count = (unseen().get(conversationId) ?? 0) + 1;
  unseen().set(conversationId, count);
  queue().waiting.set(conversationId, () => show(message, people, count));
  sendWaiting();
}
