// Keeps an open chat current from the host's events and the queue's reports.
import type { AppEvent, AppEventOf } from "../../../../bridge/records/AppEvent";
import type { Message } from "../../../../bridge/records/Message";
import type { User } from "../../../../bridge/records/User";
import { nimbro } from "../../../foundation/bridge";
import { standing, withAdded } from "../../basics/messageLists";
import { onSendFailed, onSent } from "../../basics/outbox";
import type { Chat, ChatState } from "../chat";
import type { Feed } from "./feed";
import { gather } from "./gather";
import { isOlder, withPeople } from "./pages";
import type { Typing } from "./typing";

interface Needs {
  chat: Chat;
  feed: Feed;
  typing: Typing;
  /** Somebody else has written. */
  onIncoming: (message: Message) => void;
}

export function createLiveEvents({ chat, feed, typing, onIncoming }: Needs) {
  const { store, conversationId, outboxKey } = chat;
  const threadId = store.getState().threadMode?.threadId;
  const isMe = (userId: string) => userId === store.getState().me.id;

  function add(message: Message, people: User[] = []): void {
    const old = store.getState();
    const messages = withAdded(old.messages, message);
    store.setState({ messages, formerPeople: withPeople(old.formerPeople, people) });
    if (isMe(message.senderId)) return;
    typing.stopped(message.senderId);
    if (messages !== old.messages) onIncoming(message);
  }

  /** What was written before a clearing may be heard of after it. */
  function isClearedAway({ createdAt }: Message): boolean {
    const { clearedAt } = store.getState();
    return clearedAt !== null && Date.parse(createdAt) <= Date.parse(clearedAt);
  }

  function hear(message: Message, people?: User[]): void {
    if (isClearedAway(message)) return;
    add(message, people);
    feed.noteHeard(message);
  }

  /** A retry may be answered with a message that the server has had for long. */
  function liesInOlderPage(message: Message): boolean {
    const [first] = store.getState().messages;
    return first !== undefined && feed.state.getState().hasMore && isOlder(message, first);
  }

  /** The reply bar follows an edit. What has been deleted, or cleared away, is let go of. */
  function followMessages({ messages, replyingTo, editingId }: ChatState, old: ChatState): void {
    if (messages === old.messages) return;
    const target = replyingTo && standing(messages, replyingTo.id);
    if (target !== replyingTo) chat.setReplyTarget(target);
    if (!editingId || standing(messages, editingId)) return;
    const focusedRow = document.activeElement?.closest<HTMLElement>("[data-message-id]");
    chat.setEditing(null);
    // The editor goes, and the focus must not go with it.
    if (focusedRow?.dataset.messageId === editingId) chat.focusComposer();
  }

  function takeOwnTrail(event: AppEventOf<"thread:message" | "thread:updated">): void {
    const reply = event.type === "thread:message" ? event.message : null;
    if (reply) hear(reply);
    store.getState().threadMode?.onSummary?.(event.thread, reply !== null && isMe(reply.senderId));
  }

  function take(event: AppEvent): void {
    switch (event.type) {
      case "message:new":
        hear(event.message, event.people);
        break;
      case "message:updated":
        feed.takeChange(event);
        break;
      case "thread:message":
      case "thread:updated":
        if (threadId) takeOwnTrail(event);
        else feed.takeChange(event);
        break;
      case "thread:deleted":
        feed.takeChange(event);
        break;
      case "typing":
        typing.started(event.userId);
        break;
      case "conversation:cleared":
        feed.startOver(event.clearedAt);
        break;
      case "connection":
        if (event.connected) feed.catchUp();
        else feed.noteGap();
    }
  }

  function concernsUs(event: AppEvent): boolean {
    switch (event.type) {
      case "message:new":
        return !threadId && event.message.conversationId === conversationId;
      case "message:updated":
        return event.message.conversationId === conversationId;
      case "thread:message":
      case "thread:updated":
        return !threadId || event.thread.id === threadId;
      case "thread:deleted":
        return !threadId;
      case "typing":
        return !threadId && event.conversationId === conversationId && !isMe(event.userId);
      case "conversation:cleared":
        return event.conversationId === conversationId;
      default:
        return event.type === "connection";
    }
  }

  const events = gather(take);

  function addOwn(message: Message): void {
    events.flush();
    if (!isClearedAway(message) && !liesInOlderPage(message)) add(message);
    chat.showNotice(null);
  }

  return {
    /** Puts in a message of mine that the server has just taken. */
    addOwn,

    start(): () => void {
      const ends = [
        store.subscribe(followMessages),
        nimbro.onEvent((event) => {
          if (concernsUs(event)) events.push(event);
        }),
        onSent((item, message) => {
          if (item.conversationId === outboxKey) addOwn(message);
        }),
        onSendFailed((item, message) => {
          if (item.conversationId === outboxKey) chat.showNotice(message);
        }),
        events.flush,
      ];
      return () => {
        for (const end of ends) end();
      };
    },
  };
}
