import { useMemo } from "react";
import type { Friend } from "../../../bridge/records/Friend";
import type { User } from "../../../bridge/records/User";
import { useFriends } from "./friends";

/** The friends who are not among these people, by name. Null until they have loaded. */
export function useOtherFriends(people: readonly User[] | undefined): readonly Friend[] | null {
  const friends = useFriends(({ lists }) => lists?.friends);
  return useMemo(() => {
    if (!friends) return null;
    const there = new Set(people?.map(({ id }) => id));
    return friends
      .filter(({ id }) => !there.has(id))
      .sort((one, other) => one.displayName.localeCompare(other.displayName));
  }, [friends, people]);
}
