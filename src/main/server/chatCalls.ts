// What both a page and the buttons of a notification can do to a chat. Arguments come checked.
import type { MuteDuration } from "../../../bridge/records/Conversation";
import type { SendOptions } from "../../../bridge/records/Message";
import { field } from "./answers";
import { request } from "./request";

export const chatPath = (conversationId: string) => `/conversations/${conversationId}`;

export const messagePath = (conversationId: string, messageId: string) =>
  `${chatPath(conversationId)}/messages/${messageId}`;

/** For the many calls that answer with the message that they made or changed. */
export const requestMessage = (...call: Parameters<typeof request>) =>
  field("message", request(...call));

interface Extras extends SendOptions {
  replyToId?: string;
  attachmentIds?: string[];
  gif?: { id: string };
}

export const sendMessage = (conversationId: string, body: string, extras: Extras = {}) =>
  requestMessage("POST", `${chatPath(conversationId)}/messages`, { body, ...extras });

export const markRead = (conversationId: string) =>
  request("POST", `${chatPath(conversationId)}/read`);

/** Null ends the mute. */
export const muteConversation = (conversationId: string, duration: MuteDuration | null) =>
  duration ? changeMute("PUT", conversationId, { duration }) : changeMute("DELETE", conversationId);

export const muteConversationUntil = (conversationId: string, until: string) =>
  changeMute("PUT", conversationId, { duration: "until", until });

const changeMute = (method: "PUT" | "DELETE", conversationId: string, mute?: object) =>
  request(method, `${chatPath(conversationId)}/mute`, mute);
