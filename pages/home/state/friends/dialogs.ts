// Each dialog is open for exactly as long as its field here says so.
import type { User } from "../../../../bridge/records/User";
import { sessionStore } from "../../../foundation/answers/session";
import { openChatWith } from "../chats/actions";
import { leaveFor } from "../place";

export interface FriendConfirmation {
  kind: "remove" | "declineRequest" | "block";
  person: User;
}

interface FriendDialogs {
  confirm: FriendConfirmation | null;
  /** The tab on which the add-friend dialog opens. */
  adding: false | "search" | "invite";
  addQuery: string;
  friendLinkCode: string | null;
}

export const useFriendDialogs = sessionStore<FriendDialogs>(() => ({
  confirm: null,
  adding: false,
  addQuery: "",
  friendLinkCode: null,
}));

/** Opens the add-friend dialog, searching for that name. */
export const findUsername = (addQuery: string) =>
  useFriendDialogs.setState({ adding: "search", addQuery });

/** From somebody whom a search may have found. The next search begins with the same name. */
export function openChatWithFound(userId: string): void {
  const { addQuery } = useFriendDialogs.getState();
  leaveFor(() => {
    useFriendDialogs.setState({ addQuery });
    openChatWith(userId);
  });
}
