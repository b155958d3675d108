/*
 * Offers friends to the quick switcher, found by display name or, with less weight, by username.
 */
import type { Friend } from "../../../bridge/records/Friend";
import { NO_FRIENDS, useFriends } from "../../people/basics/friends";
import { openChatWith } from "../state/chats/actions";
import { FriendPlace } from "./places";
import type { Places, SwitcherItem } from "./results";

/**
 * Chats use the same key in `standsFor`, so both have to be built here to match.
 */
export const friendKey = (userId: string) => `friend:${userId}`;

const friendItem = (friend: Friend): SwitcherItem => ({
  key: friendKey(friend.id),
  name: friend.displayName,
  keywords: friend.username,
  row: <FriendPlace friend={friend} />,
  open: () => openChatWith(friend.id),
});

export const friendPlaces: Places = {
  title: "Friends",
  limit: 4,
  follow: useFriends.subscribe,
  // Until the lists have come, the shared empty list stands in and the group has no items.
  list: () => (useFriends.getState().lists?.friends ?? NO_FRIENDS).map(friendItem),
};
