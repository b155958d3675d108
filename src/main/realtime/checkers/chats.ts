import { isOneOf } from "../../../../bridge/checks";
import { FIREFLY_EMOJI, type Message } from "../../../../bridge/records/Message";
import { upgradeEvents } from "../../server/upgradeEvents";
import type { Checker, Checkers } from "./checker";
import { fieldsOf, isString, text, textOrNull } from "./fields";

/** Beyond its id a message is taken on trust, as it is in the server's answers. */
const isMessage = (value: unknown): value is Message => Boolean(fieldsOf(value).id);

const aboutChat =
  (type: "pins:changed" | "scheduled:changed"): Checker =>
  ({ conversationId }) =>
    isString(conversationId) ? { type, conversationId } : null;

const cleanFireflies: Checker = ({ id, conversationId, userId, emoji }) =>
  isString(id) && isString(conversationId) && isString(userId) && isOneOf(emoji, FIREFLY_EMOJI)
    ? { type: "chat:fireflies", id: text(id, 64), conversationId, userId, emoji }
    : null;

export const chatCheckers: Checkers = {
  "conversations:changed": () => ({ type: "conversations:changed" }),
  "pins:changed": aboutChat("pins:changed"),
  "scheduled:changed": aboutChat("scheduled:changed"),
  "chat:fireflies": cleanFireflies,

  "message:new"({ message, people, nebula }) {
    if (!isMessage(message)) return null;
    return {
      type: "message:new",
      message: upgradeEvents(message),
      ...(Array.isArray(people) && { people }),
      ...(nebula === true && { nebula }),
    };
  },

  "message:updated": ({ message }) =>
    isMessage(message) ? { type: "message:updated", message: upgradeEvents(message) } : null,

  typing: ({ conversationId, userId }) =>
    isString(conversationId) && isString(userId)
      ? { type: "typing", conversationId, userId }
      : null,

  "conversation:read": ({ conversationId, userId, readAt }) =>
    isString(conversationId) && isString(userId) && isString(readAt)
      ? { type: "conversation:read", conversationId, userId, readAt }
      : null,

  "conversation:unread": ({ conversationId, lastReadAt }) =>
    isString(conversationId) && isString(lastReadAt)
      ? { type: "conversation:unread", conversationId, lastReadAt }
      : null,

  "conversation:cleared": ({ conversationId, clearedAt }) =>
    isString(conversationId)
      ? { type: "conversation:cleared", conversationId, clearedAt: textOrNull(clearedAt) }
      : null,
};
