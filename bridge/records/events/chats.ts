import type { FireflyEmoji, Message } from "../Message";
import type { User } from "../User";

/** Chats and their messages. */
export type ChatEvent =
  | { type: "conversations:changed" }
  | { type: "message:new"; message: Message; people?: User[]; nebula?: true }
  | { type: "message:updated"; message: Message }
  | { type: "typing"; conversationId: string; userId: string }
  | { type: "conversation:read"; conversationId: string; userId: string; readAt: string }
  /** The chat was marked as unread from this time on. */
  | { type: "conversation:unread"; conversationId: string; lastReadAt: string }
  /** Null when the clearing was undone. */
  | { type: "conversation:cleared"; conversationId: string; clearedAt: string | null }
  | { type: "pins:changed"; conversationId: string }
  | { type: "scheduled:changed"; conversationId: string }
  | {
      type: "chat:fireflies";
      id: string;
      conversationId: string;
      userId: string;
      emoji: FireflyEmoji;
    };
