// Searching messages, and the way to what was found.
import type { FoundMessage } from "../../../bridge/records/Message";
import type { JumpRequest } from "../../chat/conversation/ChatViewProps";
import type { SearchRequest } from "../../chat/search/SearchPanel";
import { sessionStore } from "../../foundation/answers/session";
import { showChat } from "./place";

interface MessageSearch {
  /** What the open panel was last asked for. */
  panel: SearchRequest | null;
  /** The last result that was opened. It counts again whenever its chat opens. */
  jump: (JumpRequest & { conversationId: string }) | null;
}

export const useMessageSearch = sessionStore<MessageSearch>(() => ({ panel: null, jump: null }));

export const closeMessageSearch = () => useMessageSearch.setState({ panel: null });

export const searchAllChats = (query: string) =>
  useMessageSearch.setState({ panel: { chatId: null, query } });

export const searchThisChat = (chatId: string) => useMessageSearch.setState({ panel: { chatId } });

export function openFound({ conversationId, id: messageId }: FoundMessage): void {
  useMessageSearch.setState(({ jump }) => ({
    jump: { conversationId, messageId, nonce: (jump?.nonce ?? 0) + 1 },
  }));
  showChat(conversationId);
}
