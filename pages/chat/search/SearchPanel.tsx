import type { User } from "../../../bridge/records/User";

interface Props {
  me: User;
  /** The chat to search; null for all. */
  chatId: string | null;
  /** Read once, when the panel opens. */
  initialQuery: string;
  onOpen: (conversationId: string, messageId: string) => void;
  onClose: () => void;
}

/** Finds messages by their words, beside the chats. */
export function SearchPanel(_: Props) {
  return <h2>Search messages</h2>;
}
