import { callFriend, openChatWith } from "../state/chats/actions";
import { useFriendDialogs } from "../state/friends/dialogs";
import { closeMine, closeProfile } from "../state/profiles";

/** No dialog about people stays in the way of the chat with one of them. */
export function closeCards(): void {
  closeProfile();
  closeMine();
  useFriendDialogs.setState({ adding: false, friendLinkCode: null });
}

/** To the chat with somebody, from a card that lies over it. */
export function leaveForChat(userId: string): void {
  closeCards();
  void openChatWith(userId);
}

export function leaveForCall(userId: string, video: boolean): void {
  closeCards();
  void callFriend(userId, video);
}
