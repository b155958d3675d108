import type { Conversation, MuteDuration } from "../../../../bridge/records/Conversation";
import type { User } from "../../../../bridge/records/User";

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

interface Props {
  me: User;
  /** Why the order could not be saved. */
  notice: string | null;
  /** Keep it the same object: every row is drawn again with a new one. */
  actions: GroupsPageActions;
}

export function GroupsPage(_: Props) {
  return <h1>Groups</h1>;
}
