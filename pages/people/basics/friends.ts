import { create } from "zustand";
import type { Friend, FriendLists } from "../../../bridge/records/Friend";

export interface Friends {
  /** Null until the first load. A person stays the same object while nothing about them changes. */
  lists: FriendLists | null;
  friendsById: ReadonlyMap<string, Friend>;
}

export const NO_FRIENDS: readonly Friend[] = [];

export const useFriends = create<Friends>(() => ({ lists: null, friendsById: new Map() }));
