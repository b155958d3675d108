// The four lists of people, changed so that the rest stays the same object.
import type { Friend, FriendLists } from "../../../../bridge/records/Friend";
import { reuse } from "../../../foundation/answers/reuse";
import type { Friends } from "../../../people/basics/friends";

const byId = (list: readonly Friend[]) => list.map((person) => [person.id, person] as const);

/** A person is recognised by their id, wherever in the list they stand by now. */
function reusePeople(old: Friend[] = [], next: Friend[]): Friend[] {
  const known = new Map(byId(old));
  const list = next.map((person) => reuse(known.get(person.id), person));
  return list.length === old.length && list.every((one, at) => one === old[at]) ? old : list;
}

export function withLists(state: Friends, next: FriendLists): Friends {
  const old = state.lists;
  const lists = { ...next };
  const names = Object.keys(lists) as (keyof FriendLists)[];
  for (const name of names) lists[name] = reusePeople(old?.[name], next[name]);
  if (names.every((name) => lists[name] === old?.[name])) return state;
  const sameFriends = lists.friends === old?.friends;
  return { lists, friendsById: sameFriends ? state.friendsById : new Map(byId(lists.friends)) };
}

export function withOnlineAlert(state: Friends, friendId: string, onlineAlert: boolean): Friends {
  if (!state.lists) return state;
  const friends = state.lists.friends.map((friend) =>
    friend.id === friendId ? { ...friend, onlineAlert } : friend,
  );
  return withLists(state, { ...state.lists, friends });
}
