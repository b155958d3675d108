// A chat's pins, scheduled messages, unread mark and clearing, over the host's tools channel.
import { requestAs } from "../../../bridge/answers";
import { chatPin } from "../../../bridge/records/ChatPin";
import type { ProxyMethod } from "../../../bridge/records/ProxyRequest";
import { scheduledMessage } from "../../../bridge/records/ScheduledMessage";
import {
  flag,
  ifList,
  listOf,
  nothing,
  or,
  orNull,
  type Reader,
  shape,
  time,
} from "../../../bridge/shape";
import { nimbro } from "../../foundation/bridge";

/** A clearing of a chat, with the one before it, to which an undo goes back. */
export interface Clearing {
  clearedAt: string;
  previous: string | null;
}

const clearing = shape<Clearing>({ clearedAt: time, previous: orNull(time) });
const pinsAnswer = shape({ pins: ifList(listOf(chatPin)) });

const request = <Data>(
  read: Reader<Data>,
  method: ProxyMethod,
  chatId: string,
  path: string,
  ...body: [object?]
) => requestAs(read, nimbro.tools.request, method, `/conversations/${chatId}/${path}`, ...body);

export const pins = {
  list: (chatId: string) =>
    request(shape({ ...pinsAnswer.fields, canPin: or(flag, false) }), "GET", chatId, "pins"),
  set: (chatId: string, messageId: string, pinned: boolean) =>
    request(pinsAnswer, pinned ? "POST" : "DELETE", chatId, `messages/${messageId}/pin`),
};

export const markUnread = (chatId: string, messageId: string) =>
  request(nothing, "POST", chatId, "unread", { messageId });

export const clearChat = {
  clear: (chatId: string) => request(clearing, "POST", chatId, "clear"),
  undo: (chatId: string, clearedAt: string, previous: string | null) =>
    request(shape({ clearedAt: orNull(time) }), "POST", chatId, "clear/undo", {
      clearedAt,
      previous,
    }),
};

export const scheduled = {
  list: (chatId: string) =>
    request(shape({ scheduled: ifList(listOf(scheduledMessage)) }), "GET", chatId, "scheduled"),
  add: (chatId: string, body: string, sendAt: Date, replyToId?: string | null) =>
    request(shape({ scheduled: scheduledMessage }), "POST", chatId, "scheduled", {
      body,
      sendAt: sendAt.toISOString(),
      ...(replyToId && { replyToId }),
    }),
  edit: (chatId: string, id: string, { body, sendAt }: { body?: string; sendAt?: Date }) =>
    request(nothing, "PATCH", chatId, `scheduled/${id}`, {
      ...(body !== undefined && { body }),
      ...(sendAt && { sendAt: sendAt.toISOString() }),
    }),
  remove: (chatId: string, id: string) => request(nothing, "DELETE", chatId, `scheduled/${id}`),
  sendNow: (chatId: string, id: string) => request(nothing, "POST", chatId, `scheduled/${id}/send`),
};
