import { useConversations } from "../chat/basics/conversations";
import { usePlace } from "./state/place";

/**
 * None while a broadcast is in its place, or where the id names no chat of the list. What happens in the chat
 * redraws no caller.
 */
export function useOpenChatId(): string | null {
  const id = usePlace(({ openChatId, broadcast }) => (broadcast ? null : openChatId));
  return useConversations(({ byId }) => (id !== null && byId.has(id) ? id : null));
}
