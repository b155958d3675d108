import { useMemo } from "react";
import type { Call } from "../../../bridge/records/Call";
import type { Friend } from "../../../bridge/records/Friend";
import type { User } from "../../../bridge/records/User";
import { useOtherFriends } from "../../people/basics/useOtherFriends";
import type { CallChat } from "../basics/records";
import { memberState } from "../basics/rules";
import { useCalls } from "../basics/store";

/** Who can be brought into a call. */
export interface People {
  /** Of the call's group, those who are not in the call. */
  members: readonly User[];
  /** Those of them who are being rung. */
  ringing: readonly User[];
  /** Who would be new to the chat. Null until they have loaded. */
  friends: readonly Friend[] | null;
}

export const isNobodyThere = ({ members, friends }: People) =>
  members.length === 0 && friends?.length === 0;

export function useCandidates(call: Call, { kind, people }: CallChat): People {
  const friends = useOtherFriends(people);
  // As a text, since nothing in the call changes when the time of a ring is over.
  const states = useCalls(() => people.map(({ id }) => memberState(call, id)).join(" "));
  return useMemo(() => {
    const stateAt = states.split(" ");
    const inGroup = kind === "group" ? people : [];
    return {
      members: inGroup.filter((_, place) => stateAt[place] !== "joined"),
      ringing: inGroup.filter((_, place) => stateAt[place] === "ringing"),
      friends,
    };
  }, [people, kind, states, friends]);
}
