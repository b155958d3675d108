import type { Conversation } from "../../../bridge/records/Conversation";

/** The call of a group that I am not in. */
export function JoinCallBar(_props: { group: Conversation }) {
  return null;
}
