import { createContext, use } from "react";
import type { User } from "../../../../bridge/records/User";
import type { Point } from "../../../foundation/layers/placement";
import type { ChatListActions } from "../ChatListProps";
import type { TypingStore } from "./typing";

/** What all rows share. None of it changes with an event. */
interface Shared {
  me: User;
  actions: ChatListActions;
  typing: TypingStore;
  openMenu: (conversationId: string, at: Point) => void;
}

export const ListContext = createContext<Shared | null>(null);

export function useList(): Shared {
  const shared = use(ListContext);
  if (!shared) throw new Error("This piece belongs inside a ChatList.");
  return shared;
}
