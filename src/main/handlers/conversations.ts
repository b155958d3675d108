/*
 * Turns the page's conversation calls into server requests, from listing chats to messages,
 * reactions, uploads and order. Each handler checks its arguments and answers REFUSED without a
 * request when one fails, so ids are known to be well formed before they enter a path. Answers are
 * then read as a conversation, a message, a page or a bare confirmation. Typing goes over the
 * socket instead, and marking as read also tells the main window when another window did it.
 */
import type { WebContents } from "electron";
import { readAs } from "../../../bridge/answers";
import {
  isBoolean,
  isIdList,
  isOneOf,
  isOptionalId,
  isPeople,
  isShortText,
  isText,
  isTextOrNull,
  isUserId,
} from "../../../bridge/checks";
import type { conversations } from "../../../bridge/groups/conversations";
import { type ApiResult, REFUSED } from "../../../bridge/records/ApiResult";
import { conversation, MUTE_DURATIONS } from "../../../bridge/records/Conversation";
import { forwardOutcome, forwardTarget } from "../../../bridge/records/Forwarding";
import { messagePage, messageSearchPage } from "../../../bridge/records/Message";
import { ifList, listOf } from "../../../bridge/shape";
import { sendTyping } from "../realtime/socket";
import { done, field } from "../server/answers";
import {
  chatPath,
  markRead,
  messageOf,
  messagePath,
  muteConversation,
  sendMessage,
  tellChatChanged,
} from "../server/chatCalls";
import { withQuery } from "../server/query";
import { request } from "../server/request";
import { mainWindow } from "../windows/mainWindow";
import { type HostSide, withSender } from "./frame";
import { react } from "./reactions";
import { cleanSendOptions } from "./sendOptions";
import { isBytes, isVoiceInfo, putPicture, uploadAttachment } from "./uploads";

const BODY_MAX = 8000;
const GROUP_NAME_MAX = 200;
const ATTACHMENTS_MAX = 10;

/**
 * At most 100 characters as typed, and at least two once trimmed, so " a " is no search.
 */
const isSearchText = (value: unknown): value is string =>
  isText(value, 100) && value.trim().length >= 2;

/**
 * Makes the handler for one mark. Turning it on is a PUT and turning it off a DELETE on the same
 * path, so `on` must be a real boolean; "true" is refused.
 */
const setMark = (mark: "pin" | "close") => (id: unknown, on: unknown) =>
  isUserId(id) && isBoolean(on)
    ? done(request(on ? "PUT" : "DELETE", `${chatPath(id)}/${mark}`))
    : REFUSED;

/**
 * Makes the handler that saves a whole order at once. An empty list is refused, and `most` is
 * itself allowed.
 */
const setOrder = (list: "groups" | "pins", most: number) => (ids: unknown) =>
  isIdList(ids, 1, most) ? done(request("PUT", `/conversations/${list}/order`, { ids })) : REFUSED;

const conversationOf = (asked: Promise<ApiResult<unknown>>) =>
  field("conversation", conversation, asked);

/** The main window goes on counting what was read in the overlay, unless it is told. */
async function readIn(page: WebContents, conversationId: string): Promise<ApiResult<null>> {
  // The server must have accepted the reading before anyone is told; after a failure the main
  // window keeps its count.
  const answer = await done(markRead(conversationId));
  const main = mainWindow();
  // The main window isn't told of its own reading, and when there is no main window nobody is
  // told.
  if (answer.ok && main && main.webContents !== page) tellChatChanged(conversationId, [main]);
  return answer;
}

export const conversationsHandlers: HostSide<typeof conversations> = {
  list: () =>
    field("conversations", ifList(listOf(conversation)), request("GET", "/conversations")),
  openDm: (userId) =>
    isUserId(userId) ? conversationOf(request("POST", "/conversations/dm", { userId })) : REFUSED,

  // The name may be null but not missing, and an empty one passes as well.
  createGroup: (userIds, name) =>
    isPeople(userIds) && isTextOrNull(name, GROUP_NAME_MAX)
      ? conversationOf(request("POST", "/conversations/group", { userIds, name }))
      : REFUSED,
  renameGroup: (id, name) =>
    isUserId(id) && isTextOrNull(name, GROUP_NAME_MAX)
      ? conversationOf(request("PATCH", chatPath(id), { name }))
      : REFUSED,
  addMembers: (id, userIds) =>
    isUserId(id) && isPeople(userIds)
      ? conversationOf(request("POST", `${chatPath(id)}/members`, { userIds }))
      : REFUSED,
  removeMember: (id, userId) =>
    isUserId(id) && isUserId(userId)
      ? done(request("DELETE", `${chatPath(id)}/members/${userId}`))
      : REFUSED,
  // Only the id is checked here; the bytes and the type are left to `putPicture`.
  setGroupPhoto: (id, data, type) =>
    isUserId(id) ? done(putPicture(`${chatPath(id)}/photo`, data, type)) : REFUSED,
  removeGroupPhoto: (id) =>
    isUserId(id) ? done(request("DELETE", `${chatPath(id)}/photo`)) : REFUSED,

  // Both cursors may be null or missing, and `withQuery` then leaves them out of the address.
  messages: (id, before, thread) =>
    isUserId(id) && isOptionalId(before) && isOptionalId(thread)
      ? readAs(
          messagePage,
          request("GET", withQuery(`${chatPath(id)}/messages`, { before, thread })),
        )
      : REFUSED,
  // Unlike in `messages`, null is refused for `chat` and `before`; they have to be left out. The
  // text is sent trimmed.
  search: (text, chat, before) =>
    isSearchText(text) &&
    (chat === undefined || isUserId(chat)) &&
    (before === undefined || isUserId(before))
      ? readAs(
          messageSearchPage,
          request(
            "GET",
            withQuery("/conversations/messages/search", { q: text.trim(), chat, before }),
          ),
        )
      : REFUSED,

  send(id, body, replyToId, attachmentIds, options) {
    // Null and undefined both mean no attachments. An empty list passes the check below but is
    // sent as undefined, so the field disappears from the body.
    const attached = attachmentIds ?? [];
    // Bad required arguments refuse the message, whereas bad extras are merely removed by
    // `cleanSendOptions`. An empty body passes, as a message may consist of attachments alone.
    return isUserId(id) &&
      isText(body, BODY_MAX) &&
      isOptionalId(replyToId) &&
      isIdList(attached, 0, ATTACHMENTS_MAX)
      ? messageOf(
          sendMessage(id, body, {
            replyToId: replyToId ?? undefined,
            attachmentIds: attached.length > 0 ? attached : undefined,
            ...cleanSendOptions(options),
          }),
        )
      : REFUSED;
  },
  edit: (id, messageId, body) =>
    isUserId(id) && isUserId(messageId) && isText(body, BODY_MAX)
      ? messageOf(request("PATCH", messagePath(id, messageId), { body }))
      : REFUSED,
  remove: (id, messageId) =>
    isUserId(id) && isUserId(messageId)
      ? messageOf(request("DELETE", messagePath(id, messageId)))
      : REFUSED,
  // This only bounds the key's length; `react` decides whether it is an emoji and escapes it for
  // the path.
  react: (id, messageId, emoji, on) =>
    isUserId(id) && isUserId(messageId) && isShortText(emoji, 72) && isBoolean(on)
      ? react(id, messageId, emoji, on)
      : REFUSED,
  // One to five chats can be reached at once. A note of only spaces is left out, and any other is
  // sent with its spaces.
  forward: (messageId, to, note) =>
    isUserId(messageId) && isIdList(to, 1, 5) && isText(note, 4200)
      ? readAs(
          forwardOutcome,
          request("POST", `/conversations/messages/${messageId}/forward`, {
            to,
            note: note.trim() ? note : undefined,
          }),
        )
      : REFUSED,
  forwardTargets: () =>
    field(
      "targets",
      ifList(listOf(forwardTarget)),
      request("GET", "/conversations/forward-targets"),
    ),

  // `voice` may be missing, but anything else must be valid voice information, or the whole upload
  // is refused.
  upload: (id, data, name, voice) =>
    isUserId(id) &&
    isBytes(data) &&
    isText(name, 1000) &&
    (voice === undefined || isVoiceInfo(voice))
      ? uploadAttachment(id, data, name, voice)
      : REFUSED,
  removeUpload: (id, attachmentId) =>
    isUserId(id) && isUserId(attachmentId)
      ? done(request("DELETE", `${chatPath(id)}/attachments/${attachmentId}`))
      : REFUSED,

  markRead: withSender((page, id) => (isUserId(id) ? readIn(page, id) : REFUSED)),
  // There is no answer to give, so a bad id is silently ignored.
  typing(id) {
    if (isUserId(id)) sendTyping(id);
  },

  pin: setMark("pin"),
  // Null passes on its own, beside the listed durations, and ends the mute with a DELETE. A
  // missing duration is refused, so a forgotten argument can't unmute a chat.
  mute: (id, duration) =>
    isUserId(id) && (duration === null || isOneOf(duration, MUTE_DURATIONS))
      ? muteConversation(id, duration)
      : REFUSED,
  close: setMark("close"),
  orderGroups: setOrder("groups", 1000),
  orderPins: setOrder("pins", 50),
};
