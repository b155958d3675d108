import type { Conversation, MuteDuration } from "../../../bridge/records/Conversation";
import type { NebulaPin } from "../../../bridge/records/constellations/Nebula";
import type { User } from "../../../bridge/records/User";
import type { FoundChat } from "../basics/search";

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
  /** Absent for who may not be in constellations. */
  onOpenNebula?(nebula: NebulaPin): void;
}

/** What the search box above the list holds. */
export interface ChatSearch {
  query: string;
  results: readonly FoundChat[];
  /** The result picked with the arrow keys. */
  highlighted: number;
}

/** The chats, nebulas, presence and the minute come from their stores. */
export interface ChatListProps extends ChatSearch {
  me: User;
  /** The conversation that shows, of a chat or of a nebula. */
  openChatId: string | null;
  /** Keep it the same object: every row is drawn again with a new one. */
  actions: ChatListActions;
}

/** By these ids the search box names the results to assistive technology. */
export const RESULTS_ID = "chat-search-results";
export const resultId = (index: number) => `chat-result-${index}`;
