import type { ComponentType } from "react";
import type { Conversation, MuteDuration } from "../../../bridge/records/Conversation";
import type { User } from "../../../bridge/records/User";
import type { FoundChat } from "../basics/search";
import type { PrefsProps } from "./sections/prefs";

/** The list changes nothing itself. Where an optional action is absent, so is its control. */
export interface ChatListActions {
  onOpen(conversationId: string): void;
  onOpenResult(result: FoundChat): void;
  onTogglePin(conversation: Conversation): void;
  /** Null unmutes. */
  onMute(conversation: Conversation, duration: MuteDuration | null): void;
  onCloseChat(conversation: Conversation): void;
  onReorderPins(ids: string[]): void;
  onLeaveGroup(conversation: Conversation): void;
  onNewMessage(): void;
  onNewGroup?(): void;
  onViewProfile?(user: User): void;
  onGroupSettings?(conversation: Conversation): void;
  onSearchMessages?(query: string): void;
  onFindUsername?(name: string): void;
}

/** What the search box above the list holds. */
export interface ChatSearch {
  query: string;
  results: readonly FoundChat[];
  /** The result picked with the arrow keys. */
  highlighted: number;
}

/** The chats, presence and the minute come from their stores. */
export interface ChatListProps extends ChatSearch {
  me: User;
  openChatId: string | null;
  /** Keep it the same object: every row is drawn again with a new one. */
  actions: ChatListActions;
  /** A `Section` of a later feature. */
  Constellations?: ComponentType<PrefsProps>;
}

/** By these ids the search box names the results to assistive technology. */
export const RESULTS_ID = "chat-search-results";
export const resultId = (index: number) => `chat-result-${index}`;
