// Clearing a chat for oneself, and the offer to undo that.
import { type Clearing, clearChat } from "../../basics/chatTools";
import type { Chat } from "../chat";
import { createTimer } from "../timer";
import type { Feed } from "./feed";

const UNDO_OFFER_MS = 8000;

interface Needs extends Pick<Chat, "store" | "conversationId" | "showNotice"> {
  feed: Feed;
}

export function createClearing({ store, conversationId, showNotice, feed }: Needs) {
  const expiry = createTimer();
  let offered: Clearing | null = null;

  function offer(clearing: Clearing | null): void {
    offered = clearing;
    store.setState({ canUndoClear: clearing !== null });
    if (clearing) expiry.set(() => offer(null), UNDO_OFFER_MS);
    else expiry.clear();
  }

  return {
    async clear(): Promise<void> {
      const answer = await clearChat.clear(conversationId);
      if (!answer.ok) return showNotice(answer.message || "Couldn't clear this chat. Try again.");
      feed.startOver(answer.data.clearedAt);
      offer(answer.data);
    },

    async undo(): Promise<void> {
      if (!offered) return;
      const { clearedAt, previous } = offered;
      offer(null);
      const answer = await clearChat.undo(conversationId, clearedAt, previous);
      if (answer.ok) feed.startOver(answer.data.clearedAt ?? null);
      else showNotice(answer.message || "Couldn't bring this chat back.");
    },

    close: expiry.clear,
  };
}
