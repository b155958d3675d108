// The message that has come last shows for a moment while the dock is down, and can be answered there.
import { createStore } from "zustand";
import type { AppEvent } from "../../../bridge/records/AppEvent";
import type { Message } from "../../../bridge/records/Message";
import { isMe } from "../../foundation/answers/session";
import { nimbro } from "../../foundation/bridge";
import { type ConversationList, useConversations } from "../basics/conversations";
import { useDock } from "../basics/dock";
import { isMuted } from "../basics/mute";
import { discard, enqueue, type OutboxItem, onSent, outboxOf, retry } from "../basics/outbox";
import { keepUnsent } from "../basics/unsentTexts";

const PEEK_MS = 6000;

interface Peeking {
  message: Message | null;
  reply: string;
  /** The part of the reply that has gone out. It leaves the reply once the server has it. */
  sent: OutboxItem | null;
}

export type Peek = ReturnType<typeof createPeek>;

const NONE: Peeking = { message: null, reply: "", sent: null };

const without = (reply: string, sent: OutboxItem | null) => reply.replace(sent?.body ?? "", "");

export function createPeek() {
  const store = createStore(() => NONE);
  let timer: ReturnType<typeof setTimeout> | undefined;

  /** From then on it stays until something is done with it. */
  const hold = () => clearTimeout(timer);

  /** What waits in the outgoing queue of the chat, until the server has it. */
  function waiting(): OutboxItem | undefined {
    const { sent } = store.getState();
    return outboxOf(sent?.conversationId ?? "").find(({ tempId }) => tempId === sent?.tempId);
  }

  /** Words that have not gone out wait in the chat's own box. */
  function end(): void {
    hold();
    const { message, reply, sent } = store.getState();
    const left = without(reply, waiting() ? sent : null).trim();
    if (message && left) keepUnsent(message.conversationId, left);
    store.setState(NONE);
  }

  function hear(event: AppEvent): void {
    if (event.type !== "message:new") return;
    const { message } = event;
    const chat = useConversations.getState().byId.get(message.conversationId);
    if (!chat || isMuted(chat) || message.event || isMe(message.senderId)) return;
    if (useDock.getState().expandedId === chat.id) return;
    // A reply in the making, or on its way, belongs to the one that shows.
    if (store.getState().reply.trim() || waiting()?.failed === false) return;
    hold();
    store.setState({ ...NONE, message });
    timer = setTimeout(end, PEEK_MS);
  }

  /** It goes with its chat, and a reply with the right to write there. */
  function followChats({ byId }: ConversationList): void {
    const { message, reply } = store.getState();
    const chat = message && byId.get(message.conversationId);
    if (message && !(reply ? chat?.canMessage : chat)) end();
  }

  function takeOut(item: OutboxItem): void {
    const { reply, sent } = store.getState();
    if (item.tempId !== sent?.tempId) return;
    const left = without(reply, sent).trimStart();
    store.setState({ reply: left, sent: null });
    if (!left) end();
  }

  return {
    store,
    hold,
    end,

    write(reply: string): void {
      const item = waiting();
      // What failed goes out as it is rewritten, and not once more by itself.
      if (item?.failed) discard(item.conversationId, item.tempId);
      store.setState({ reply });
    },

    send(): void {
      const { message, reply } = store.getState();
      const body = reply.trim();
      const item = waiting();
      if (!message || !body || item?.failed === false) return;
      if (item?.body === body) {
        retry(item.conversationId, item.tempId);
        return;
      }
      if (item) discard(item.conversationId, item.tempId);
      const words = { body, replyTo: null, attachments: [], lantern: false };
      store.setState({ sent: enqueue(message.conversationId, words) });
    },

    start(): () => void {
      const ends = [
        nimbro.onEvent(hear),
        onSent(takeOut),
        useConversations.subscribe(followChats),
        // What opens over the dock takes its place.
        useDock.subscribe(({ expandedId, listsAll }, old) => {
          const hasOpened = listsAll ? !old.listsAll : expandedId && expandedId !== old.expandedId;
          if (hasOpened) end();
        }),
        end,
      ];
      return () => {
        for (const each of ends) each();
      };
    },
  };
}
