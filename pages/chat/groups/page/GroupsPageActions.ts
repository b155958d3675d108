import type { Conversation, MuteDuration } from "../../../../bridge/records/Conversation";

/** What the Groups page asks of the screen around it. Every row is given this record. */
export interface GroupsPageActions {
  onOpen(conversationId: string): void;
  onNewGroup(): void;
  onTogglePin(group: Conversation): void;
  /** Null unmutes. */
  onMute(group: Conversation, duration: MuteDuration | null): void;
  onGroupSettings(group: Conversation): void;
  onLeave(group: Conversation): void;
  /** All my groups, in their new order. */
  onReorder(ids: string[]): void;
}
