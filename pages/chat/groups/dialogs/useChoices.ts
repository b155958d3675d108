import { useMemo } from "react";
import type { Conversation } from "../../../../bridge/records/Conversation";
import type { Friend } from "../../../../bridge/records/Friend";
import { useFriends } from "../../../people/basics/friends";

/** The friends who can join the group, or a new one, by name. Null until they have loaded. */
export function useChoices(group: Conversation | undefined): readonly Friend[] | null {
  const friends = useFriends(({ lists }) => lists?.friends);
  const members = group?.members;
  return useMemo(() => {
    if (!friends) return null;
    const there = new Set(members?.map(({ id }) => id));
    return friends
      .filter(({ id }) => !there.has(id))
      .sort((one, other) => one.displayName.localeCompare(other.displayName));
  }, [friends, members]);
}
