import type { User } from "../../../../bridge/records/User";
import { reload } from "../../../foundation/answers/bursts";
import { isMe } from "../../../foundation/answers/session";
import { nimbro } from "../../../foundation/bridge";
import { playSound } from "../../../foundation/sounds/playback";
import { showToast } from "../../../foundation/toast";
import { useFriends } from "../../../people/basics/friends";
import type { Press } from "../../features/feature";
import { isRestricted } from "../account";
import { refreshConversations } from "../chats/load";
import { run } from "../friends/actions";
import { type FriendConfirmation, useFriendDialogs } from "../friends/dialogs";
import { refreshFriends } from "../friends/load";
import { notePresence } from "../friends/presence";
import { useFriendsPage } from "../friendsPage";
import { leaveFor, showFriends } from "../place";
import type { Handlers } from "./handlers";
import { notifyAbout } from "./notifyAbout";

const reloadPeople = () => reload(refreshConversations, refreshFriends);

function welcomeFriend(person: User, kind: string, how: string): void {
  playSound("friendRequest");
  showToast(`${person.displayName} ${how}. You're friends now!`);
  notifyAbout(person, kind, `${how}. You’re friends now!`);
  reloadPeople();
}

export const friendHandlers: Handlers = {
  presence({ type, userId, ...presence }) {
    if (!isMe(userId)) notePresence(userId, presence);
  },
  "profile:changed"({ userId }) {
    if (!isMe(userId)) reloadPeople();
  },
  "friends:changed": reloadPeople,
  "friend:joined": ({ user }) => welcomeFriend(user, "joined", "joined Nimbro from your invite"),
  "friend:linked": ({ user }) => welcomeFriend(user, "linked", "added you with your invite link"),

  "friend:online"({ user }) {
    playSound("friendOnline");
    showToast(`${user.displayName} is online`);
    notifyAbout(user, "online", "is online");
  },
};

const showRequests = (confirm: FriendConfirmation | null) =>
  leaveFor(() => {
    showFriends("pending");
    // What was searched for before could hide them.
    useFriendsPage.setState({ search: "" });
    useFriendDialogs.setState({ confirm });
  });

/** A notification that names nothing leads here too. */
export function takeRequestPress({ kind, id, button }: Press): boolean {
  if (kind && kind !== "request") return false;
  const person = useFriends.getState().lists?.incoming.find((each) => each.id === id);
  if (!button) {
    showRequests(null);
  } else if (person && button === "decline-request") {
    showRequests({ kind: "declineRequest", person });
  } else if (person && button === "accept" && !isRestricted()) {
    void run(id, nimbro.friends.accept);
  }
  return true;
}
