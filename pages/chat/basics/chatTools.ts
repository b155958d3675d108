// A chat's pins, scheduled messages, unread mark and clearing, over the host's tools channel.
import type { ApiResult } from "../../../bridge/records/ApiResult";
import type { ChatPin } from "../../../bridge/records/ChatPin";
import type { ProxyMethod } from "../../../bridge/records/ProxyRequest";
import type { ScheduledMessage } from "../../../bridge/records/ScheduledMessage";
import { nimbro } from "../../foundation/bridge";

/** A clearing of a chat, with the one before it, to which an undo goes back. */
export interface Clearing {
  clearedAt: string;
  previous: string | null;
}

/** The data comes as the server sent it. */
const request = <Data>(method: ProxyMethod, chatId: string, path: string, ...body: [object?]) =>
  nimbro.tools.request(method, `/conversations/${chatId}/${path}`, ...body) as Promise<
    ApiResult<Data>
  >;

export const pins = {
  list: (chatId: string) => request<{ pins: ChatPin[]; canPin: boolean }>("GET", chatId, "pins"),
  set: (chatId: string, messageId: string, pinned: boolean) =>
    request<{ pins: ChatPin[] }>(pinned ? "POST" : "DELETE", chatId, `messages/${messageId}/pin`),
};

export const markUnread = (chatId: string, messageId: string) =>
  request("POST", chatId, "unread", { messageId });

export const clearChat = {
  clear: (chatId: string) => request<Clearing>("POST", chatId, "clear"),
  undo: (chatId: string, clearedAt: string, previous: string | null) =>
    request<{ clearedAt: string | null }>("POST", chatId, "clear/undo", { clearedAt, previous }),
};

export const scheduled = {
  list: (chatId: string) => request<{ scheduled: ScheduledMessage[] }>("GET", chatId, "scheduled"),
  add: (chatId: string, body: string, sendAt: Date, replyToId?: string | null) =>
    request<{ scheduled: ScheduledMessage }>("POST", chatId, "scheduled", {
      body,
      sendAt: sendAt.toISOString(),
      ...(replyToId && { replyToId }),
    }),
  edit: (chatId: string, id: string, { body, sendAt }: { body?: string; sendAt?: Date }) =>
    request("PATCH", chatId, `scheduled/${id}`, {
      ...(body !== undefined && { body }),
      ...(sendAt && { sendAt: sendAt.toISOString() }),
    }),
  remove: (chatId: string, id: string) => request("DELETE", chatId, `scheduled/${id}`),
  sendNow: (chatId: string, id: string) => request("POST", chatId, `scheduled/${id}/send`),
};
