import { openChatWith } from "../state/chats/actions";
import { useFriendDialogs } from "../state/friends/dialogs";
import { closeMine, closeProfile } from "../state/profiles";

/** To the chat with somebody, from a card that lies over it. No dialog about people stays in its way. */
export function leaveForChat(userId: string): void {
  closeProfile();
  closeMine();
  useFriendDialogs.setState({ adding: false, friendLinkCode: null });
  void openChatWith(userId);
}
