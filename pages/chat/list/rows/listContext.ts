import { createContext, use } from "react";
import type { StoreApi } from "zustand";
import type { User } from "../../../../bridge/records/User";
import type { Point } from "../../../foundation/layers/placement";
import { tabStopRef } from "../../../foundation/rowKeys";
import type { ChatListActions } from "../ChatListProps";
import type { TypingStore } from "./typing";

/** What all rows share. None of it changes with an event. */
interface Shared {
  me: User;
  actions: ChatListActions;
  typing: TypingStore;
  /** The id of the one row at which Tab stops. */
  tabStop: StoreApi<string>;
  openMenu: (conversationId: string, at: Point) => void;
}

export const ListContext = createContext<Shared | null>(null);

export function useList(): Shared {
  const shared = use(ListContext);
  if (!shared) throw new Error("This piece belongs inside a ChatList.");
  return shared;
}

/** The `ref` of what is to have the focus in the row of a chat. */
export const useTabStop = (conversationId: string) => tabStopRef(useList().tabStop, conversationId);
