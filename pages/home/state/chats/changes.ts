// What events tell of chats is gathered, and set in one step: it costs the same however many chats
// there are.
import { useConversations } from "../../../chat/basics/conversations";
import { publishSoon } from "../../../foundation/answers/bursts";
import { perSession } from "../../../foundation/answers/session";
import { type ChatNews, withNews } from "./list";
import { chatList } from "./load";

const gathered = perSession((): ChatNews[] => []);

/**
 * The chats that were left before the answer to their reading came. Whether the message that comes
 * next was read with the rest, only the server knows.
 */
export const readLate = perSession(() => new Set<string>());

export const chatById = (id: string) => useConversations.getState().byId.get(id);

function publish(): void {
  const news = gathered().splice(0);
  chatList.hear((list) => withNews(list, news));
}

export function noteNews(news: ChatNews): void {
  gathered().push(news);
  publishSoon(publish);
}
