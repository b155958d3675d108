// How a list of loaded messages, oldest first, follows what happens. What has not changed stays the
// same object, the list included.
import type { AppEvent } from "../../../bridge/records/AppEvent";
import type { Thread } from "../../../bridge/records/constellations/Thread";
import type { Message } from "../../../bridge/records/Message";
import { applyUpdate } from "./messages";

export type Messages = readonly Message[];

export const holds = (list: Messages, id: string) =>
  list.findLastIndex((message) => message.id === id) >= 0;

/** The message by now; null once it has been deleted, or cleared away. */
export const standing = (list: Messages, id: string): Message | null =>
  list.find((message) => message.id === id && !message.deleted) ?? null;

export const withAdded = (list: Messages, message: Message): Messages =>
  holds(list, message.id) ? list : [...list, message];

/** A trail's event knows no viewer: whether I follow the trail stays as it was. */
function withTrail(list: Messages, parentId: string | null, trail: Thread | null): Messages {
  const index = list.findLastIndex(({ id }) => id === parentId);
  const parent = list[index];
  if (!parent) return list;
  const following = parent.thread?.following ?? false;
  return list.with(index, { ...parent, thread: trail && { ...trail, following, unread: 0 } });
}

/** The list of a chat after an event that changes a message. Nothing is added. */
export function afterChange(list: Messages, conversationId: string, event: AppEvent): Messages {
  switch (event.type) {
    case "message:updated":
      return event.message.conversationId === conversationId
        ? applyUpdate(list, event.message)
        : list;
    case "thread:message":
    case "thread:updated":
      return withTrail(list, event.thread.parentMessageId, event.thread);
    case "thread:deleted":
      return withTrail(list, event.parentMessageId, null);
    default:
      return list;
  }
}
