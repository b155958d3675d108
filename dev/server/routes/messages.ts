import type { VoiceInfo } from "../../../bridge/records/Attachment";
import { isGifId } from "../../../bridge/records/Gif";
import { flag, id, listOf, optional, recordOf, text } from "../http/fields";
import type { Route } from "../http/route";
import { api, form, upload } from "../http/signedIn";
import { removeUpload, upload as store } from "../world/chats/attachments";
import { deleteMessage, edit, react } from "../world/chats/changes";
import { chatFor, chatsOf, messageFor, threadIn } from "../world/chats/chat";
import { forward, forwardTargets } from "../world/chats/forwarding";
import { sendGif } from "../world/chats/gifs";
import { messagePage, searchMessages } from "../world/chats/pages";
import { say } from "../world/chats/sending";
import { invalid } from "../world/refusal";
import { chatIn, onChat, onMessage, otherMessageIn } from "./lookUp";

const body = text(8000);

function voiceIn(query: URLSearchParams): VoiceInfo | undefined {
  if (query.get("voice") !== "1") return undefined;
  const peaks = query.get("peaks")?.split(",").map(Number) ?? [];
  return { durationMs: Number(query.get("duration")), peaks };
}

const finding = [
  api("GET /conversations/:chatId/messages", (call) => {
    const threadId = call.query.get("thread");
    return messagePage(
      ...onChat(call),
      otherMessageIn(call, call.query.get("before")),
      threadId ? threadIn(chatIn(call), threadId) : undefined,
    );
  }),
  api("GET /conversations/messages/search", ({ world, me, query }) => {
    const [words, chatId, beforeId] = ["q", "chat", "before"].map((name) => query.get(name));
    if (!words || words.length < 2) throw invalid("Type at least two characters.");
    const chats = chatId ? [chatFor(world, me, chatId)] : chatsOf(world, me);
    return searchMessages(
      world,
      me,
      chats,
      words,
      beforeId ? messageFor(world, me, beforeId) : undefined,
    );
  }),
];

const sending = [
  form(
    "POST /conversations/:chatId/messages",
    {
      body,
      replyToId: optional(id),
      attachmentIds: optional(listOf(id)),
      lantern: optional(flag),
      emojis: optional(listOf(id)),
      clientId: optional(text(64)),
      threadId: optional(id),
      alsoInNebula: optional(flag),
      gif: optional(recordOf({ id: { accepts: isGifId } })),
    },
    (call) => {
      const { body, replyToId, attachmentIds, threadId, gif, ...more } = call.body;
      const replyTo = otherMessageIn(call, replyToId);
      if (gif) return { message: sendGif(...onChat(call), gif.id, replyTo) };
      const attachments = attachmentIds?.map((id) => ({ id }));
      const thread = threadId ? threadIn(chatIn(call), threadId) : undefined;
      return { message: say(...onChat(call), body, { ...more, replyTo, attachments, thread }) };
    },
  ),
  upload("POST /conversations/:chatId/attachments", (call) => ({
    attachment: store(
      ...onChat(call),
      call.query.get("name") || "file",
      call.body,
      voiceIn(call.query),
    ),
  })),
  api("DELETE /conversations/:chatId/attachments/:attachmentId", (call) =>
    removeUpload(...onChat(call), call.params.attachmentId),
  ),
  api("GET /conversations/forward-targets", ({ world, me }) => ({
    targets: forwardTargets(world, me),
  })),
  form(
    "POST /conversations/messages/:messageId/forward",
    { to: listOf(id), note: optional(body) },
    ({ world, me, params, body }) =>
      forward(world, me, messageFor(world, me, params.messageId), body.to, body.note),
  ),
];

const changing = [
  form("PATCH /conversations/:chatId/messages/:messageId", { body }, (call) => ({
    message: edit(...onMessage(call), call.body.body),
  })),
  api("DELETE /conversations/:chatId/messages/:messageId", (call) => ({
    message: deleteMessage(...onMessage(call)),
  })),
  api("PUT /conversations/:chatId/messages/:messageId/reactions/:emoji", (call) => ({
    message: react(...onMessage(call), call.params.emoji, true),
  })),
  api("DELETE /conversations/:chatId/messages/:messageId/reactions/:emoji", (call) => ({
    message: react(...onMessage(call), call.params.emoji, false),
  })),
];

/** The half of the group `conversations` that is about messages. */
export const messages: Route[] = [...finding, ...sending, ...changing];
