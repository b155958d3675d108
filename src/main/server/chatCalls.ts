// What both a page and the buttons of a notification can do to a chat. Arguments come checked.
import type { BrowserWindow } from "electron";
import { readAs } from "../../../bridge/answers";
import type { ApiResult } from "../../../bridge/records/ApiResult";
import { type MuteDuration, muteState } from "../../../bridge/records/Conversation";
import { message, type SendOptions } from "../../../bridge/records/Message";
import { evenEmpty } from "../../../bridge/shape";
import { forward } from "../basics/events";
import { field } from "./answers";
import { request } from "./request";

export const chatPath = (conversationId: string) => `/conversations/${conversationId}`;

export const messagePath = (conversationId: string, messageId: string) =>
  `${chatPath(conversationId)}/messages/${messageId}`;

/** For the many calls that answer with the message that they made or changed. */
export const messageOf = (asked: Promise<ApiResult<unknown>>) => field("message", message, asked);

interface Extras extends SendOptions {
  replyToId?: string;
  attachmentIds?: string[];
  gif?: { id: string };
}

export const sendMessage = (conversationId: string, body: string, extras: Extras = {}) =>
  request("POST", `${chatPath(conversationId)}/messages`, { body, ...extras });

export const markRead = (conversationId: string) =>
  request("POST", `${chatPath(conversationId)}/read`);

/** The pages then ask how the chat stands: all of them, when no windows are named. */
export function tellChatChanged(conversationId: string, windows?: BrowserWindow[]): void {
  const lastReadAt = new Date().toISOString();
  forward({ type: "conversation:unread", conversationId, lastReadAt }, windows);
}

/** Null ends the mute. */
export const muteConversation = (conversationId: string, duration: MuteDuration | null) =>
  duration ? changeMute("PUT", conversationId, { duration }) : changeMute("DELETE", conversationId);

export const muteConversationUntil = (conversationId: string, until: string) =>
  changeMute("PUT", conversationId, { duration: "until", until });

const changeMute = (method: "PUT" | "DELETE", conversationId: string, mute?: object) =>
  readAs(evenEmpty(muteState), request(method, `${chatPath(conversationId)}/mute`, mute));
