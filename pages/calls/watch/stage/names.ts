import type { WatchState } from "../../../../bridge/records/Watch";
import { isMe } from "../../../foundation/answers/session";
import { firstName } from "../../../people/basics/names";
import { useCalls } from "../../basics/store";

/** What somebody in the call is called. Others may have left it since. */
export function useNameOf(userId: string, mine = "You", unknown = "Someone"): string {
  const person = useCalls(({ current }) => current?.chat.people.find(({ id }) => id === userId));
  if (isMe(userId)) return mine;
  return person ? firstName(person) : unknown;
}

/** In "Only … can pause". */
export const useStarter = ({ startedBy }: WatchState) => useNameOf(startedBy, "you");
