import { callFriend, openChatWith } from "./chats/actions";
import { useFriendDialogs } from "./friends/dialogs";
import { closeMine, closeProfile } from "./profiles";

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
