// Where the quick switcher can go. A new kind of place is one more source in `useSources`.
import { useMemo } from "react";
import type { Conversation } from "../../../bridge/records/Conversation";
import type { Friend } from "../../../bridge/records/Friend";
import type { User } from "../../../bridge/records/User";
import { useConversations } from "../../chat/basics/conversations";
import { chatTitle } from "../../chat/basics/titles";
import { NO_FRIENDS, useFriends } from "../../people/basics/friends";
import { openChatWith } from "../state/chats/actions";
import { openFromList, uncoverFrame } from "../state/place";
import { ChatPlace, FriendPlace } from "./places";
import { keyOf, type Source, type SwitcherItem } from "./results";

/**
 * The most items of each kind that a query shows.
 */
const LIMITS = { chat: 5, friend: 4 };

/**
 * Serves both as a friend's own key and as `standsFor` of the chat with them. The two have to be
 * equal for a listed chat to suppress the friend's row.
 */
const friendKey = (userId: string) => `friend:${userId}`;

/**
 * Keywords are the partner's username or, without a partner, the members' display names in one
 * string, so a group is also found by who is in it.
 */
function chatItem(chat: Conversation, me: User): SwitcherItem {
  const { id, partner, members } = chat;
  return {
    key: keyOf({ kind: "chat", id }),
    name: chatTitle(chat),
    keywords: partner?.username ?? members.map(({ displayName }) => displayName).join(" "),
    standsFor: partner ? friendKey(partner.id) : undefined,
    row: <ChatPlace chat={chat} me={me} />,
    open() {
      uncoverFrame();
      openFromList(id);
    },
  };
}

const friendItem = (friend: Friend): SwitcherItem => ({
  key: friendKey(friend.id),
  name: friend.displayName,
  keywords: friend.username,
  row: <FriendPlace friend={friend} />,
  open() {
    uncoverFrame();
    // The promise is dropped on purpose, since `open` returns nothing to wait for.
    void openChatWith(friend.id);
  },
});

/** In the order of their groups. */
export function useSources(me: User): Source[] {
  const { ids, byId } = useConversations();
  // The shared constant keeps the same reference while no lists are there; a fresh array each time
  // would defeat the memo below.
  const friends = useFriends(({ lists }) => lists?.friends ?? NO_FRIENDS);
  // Items keep their identity until one of the inputs changes, which matters to `ResultList`, as
  // it finds the highlighted row by identity. Chats have to come before friends, because
  // `standsFor` only suppresses items of later sources.
  return useMemo(() => {
    // Follows the order of `ids` and skips those that have no record in `byId`.
    const chats = ids.flatMap((id) => byId.get(id) ?? []).map((chat) => chatItem(chat, me));
    return [
      { title: "Chats", limit: LIMITS.chat, items: chats, fillsRecent: true },
      { title: "Friends", limit: LIMITS.friend, items: friends.map(friendItem) },
    ];
  }, [ids, byId, friends, me]);
}
