// The way from the composer into the outgoing queue, for texts and recordings alike.
import { createStore } from "zustand";
import type { ReplyPreview } from "../../../bridge/records/ReplyPreview";
import { preview } from "../basics/messages";
import { enqueue, type OutgoingMessage } from "../basics/outbox";
import type { Chat } from "../conversation/chat";

export type Posting = ReturnType<typeof createPosting>;

export function createPosting(chat: Chat) {
  /** A trail's replies show in its nebula too. */
  const alsoInNebula = createStore(() => false);

  return {
    alsoInNebula,

    /** A reply target serves one message. */
    takeReply(): ReplyPreview | null {
      const { replyingTo } = chat.store.getState();
      if (!replyingTo) return null;
      chat.setReplyTarget(null);
      return preview(replyingTo);
    },

    post(message: OutgoingMessage): void {
      const { threadMode } = chat.store.getState();
      chat.followBottom();
      enqueue(chat.outboxKey, {
        ...message,
        ...(threadMode && {
          sendTo: chat.conversationId,
          threadId: threadMode.threadId,
          alsoInNebula: alsoInNebula.getState(),
        }),
      });
    },
  };
}
