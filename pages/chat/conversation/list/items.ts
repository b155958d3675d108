// What a chat shows: its loaded messages, then those that wait in the queue.
import type { Message } from "../../../../bridge/records/Message";
import type { OutboxItem } from "../../basics/outbox";

/** Stays the same object for as long as what it stands for does. */
export interface ListItem {
  key: string;
  message: Message;
  /** Only a queued message has this. */
  pending: { failed: boolean; slow: boolean } | null;
}

const known = new WeakMap<Message | OutboxItem, ListItem>();

function itemOf<Source extends Message | OutboxItem>(
  source: Source,
  make: (source: Source) => ListItem,
): ListItem {
  let item = known.get(source);
  if (!item) {
    item = make(source);
    known.set(source, item);
  }
  return item;
}

const loadedItem = (message: Message): ListItem => ({ key: message.id, message, pending: null });

const queuedItem = (queued: OutboxItem, senderId: string): ListItem => ({
  key: queued.tempId,
  message: {
    id: queued.tempId,
    conversationId: queued.sendTo ?? queued.conversationId,
    senderId,
    body: queued.body,
    createdAt: queued.createdAt,
    replyTo: queued.replyTo,
    attachments: queued.attachments,
    lantern: queued.lantern,
    reactions: [],
    editedAt: null,
    deleted: false,
    event: null,
  },
  pending: { failed: queued.failed, slow: queued.slow },
});

/** A message that has arrived hides its queued copy, which may still wait for its answer. */
export function shownItems(
  messages: readonly Message[],
  queue: readonly OutboxItem[],
  meId: string,
): ListItem[] {
  const items = messages.map((message) => itemOf(message, loadedItem));
  if (queue.length === 0) return items;
  const arrived = new Set(messages.map(({ clientId }) => clientId));
  const waiting = queue.filter(({ clientId }) => !arrived.has(clientId));
  return items.concat(waiting.map((each) => itemOf(each, () => queuedItem(each, meId))));
}
