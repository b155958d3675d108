import type { User } from "../../../../bridge/records/User";
import { nimbro } from "../../../foundation/bridge";
import { answerOf, isMe } from "../../../foundation/session";
import { playSound } from "../../../foundation/sounds/playback";
import { showToast } from "../../../foundation/toast";
import { useFriends } from "../../../people/basics/friends";
import { noteFriendLive } from "../../../people/basics/friendsLive";
import type { Press } from "../../features/feature";
import { isRestricted } from "../account";
import { refreshConversations } from "../chats/load";
import { useFriendDialogs } from "../friends/dialogs";
import { refreshFriends } from "../friends/load";
import { notePresence } from "../friends/presence";
import { showFriends, uncoverFrame } from "../place";
import { refresh, reload } from "../reloads";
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
  "friend:live": noteFriendLive,

  "friend:online"({ user }) {
    playSound("friendOnline");
    showToast(`${user.displayName} is online`);
    notifyAbout(user, "online", "is online");
  },
};

async function accept(personId: string): Promise<void> {
  // After a failure too: the lists then show how things stand.
  if (await answerOf(nimbro.friends.accept(personId))) await refresh();
}

function showRequests(): void {
  uncoverFrame();
  showFriends("pending");
}

/** A notification that names nothing leads here too. */
export function takeRequestPress({ kind, id, button }: Press): boolean {
  if (kind && kind !== "request") return false;
  const person = useFriends.getState().lists?.incoming.find((each) => each.id === id);
  if (!button) {
    showRequests();
  } else if (person && button === "decline-request") {
    showRequests();
    useFriendDialogs.setState({ confirm: { kind: "declineRequest", person } });
  } else if (person && button === "accept" && !isRestricted()) {
    void accept(id);
  }
  return true;
}
