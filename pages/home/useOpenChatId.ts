import { useConversations } from "../chat/basics/conversations";
import { usePlace } from "./state/place";

/** None while a broadcast is in its place. An id that names no chat of the list opens nothing. What happens in the chat redraws no caller. */
export function useOpenChatId(): string | null {
  const id = usePlace(({ openChatId, watching }) => (watching ? null : openChatId));
  return useConversations(({ byId }) => (id !== null && byId.has(id) ? id : null));
}
