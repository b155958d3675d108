// What rows read of their chat. Each pick is a plain value, so that a new summary redraws no row.
import { useShallow } from "zustand/react/shallow";
import { firstName } from "../../people/basics/names";
import { useChat, useChatState, useRowState } from "../conversation/chat";

export const useMeId = () => useRowState(({ me }) => me.id);

/** Whether the chat takes my messages. */
export const useCanAct = () => useChatState(({ conversation }) => conversation.canMessage);

export function useName(userId: string): string {
  const { nameOf } = useChat();
  return useRowState(() => nameOf(userId));
}

/** What a small chat calls somebody. */
export function useShortName(userId: string): string {
  const { personOf } = useChat();
  return useRowState(({ me }) => {
    const person = personOf(userId);
    if (userId === me.id) return "You";
    return person ? firstName(person) : "Someone";
  });
}

/** What an `Avatar` needs. */
export function useFace(id: string) {
  const { personOf } = useChat();
  return useRowState(
    useShallow(() => {
      const person = personOf(id);
      return { id, name: person?.displayName ?? "?", avatarVersion: person?.avatarVersion };
    }),
  );
}

/** For a line: the arrow keys lead to it as to any row. It carries its message's id as `data-message-id`. */
export const reachable = (text: string) => ({ role: "note", tabIndex: -1, "aria-label": text });
