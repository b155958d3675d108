import type { User } from "../../../../bridge/records/User";
import { shouldNotify } from "../../../desktop/basics/gate";
import { notify } from "../../../desktop/basics/notify";
import { isMe } from "../../../foundation/session";
import { playSound } from "../../../foundation/sounds/playback";
import { showToast } from "../../../foundation/toast";
import { useFriends } from "../../../people/basics/friends";
import { noteFriendLive } from "../../../people/basics/friendsLive";
import { useDialogs } from "../dialogs";
import { notePresence } from "../friends/presence";
import { reload } from "../reloads";
import type { Handlers } from "./handlers";

function notifyAbout(person: User, kind: string, body: string): void {
  if (!shouldNotify()) return;
  const key = `${kind}:${person.id}`;
  void notify({ key, conversationId: null, title: person.displayName, body }, person);
}

function welcomeFriend(person: User, kind: string, how: string): void {
  playSound("friendRequest");
  showToast(`${person.displayName} ${how}. You're friends now!`);
  notifyAbout(person, kind, `${how}. You’re friends now!`);
  reload("chats", "friends");
}

export const peopleHandlers: Handlers = {
  presence({ type, userId, ...presence }) {
    // The event says how others see me, and "invisible" is not that.
    if (isMe(userId)) reload("status");
    else notePresence(userId, presence);
  },

  "profile:changed": ({ userId }) =>
    isMe(userId) ? reload("profile") : reload("chats", "friends"),
  "friends:changed": () => reload("chats", "friends"),
  "friend:joined": ({ user }) => welcomeFriend(user, "joined", "joined Nimbro from your invite"),
  "friend:linked": ({ user }) => welcomeFriend(user, "linked", "added you with your invite link"),
  "friend:live": noteFriendLive,

  "friend:online"({ user }) {
    playSound("friendOnline");
    showToast(`${user.displayName} is online`);
    notifyAbout(user, "online", "is online");
  },

  "hang:ping"({ userId }) {
    const friend = useFriends.getState().friendsById.get(userId);
    if (!friend) return;
    playSound("friendOnline");
    useDialogs.setState({ hangPing: friend });
    notifyAbout(friend, "hang", "is free to hang for the next hour");
  },
};
