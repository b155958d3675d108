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

/** The id of the one row at which Tab stops. */
export const TabStop = createContext("");

export const useTabIndex = (conversationId: string) => (use(TabStop) === conversationId ? 0 : -1);

export function useList(): Shared {
  const shared = use(ListContext);
  if (!shared) throw new Error("This piece belongs inside a ChatList.");
  return shared;
}
