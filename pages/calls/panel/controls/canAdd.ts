/*
 * Decides whether adding people makes sense. A group counts members who haven't joined and friends
 * outside it; a direct call must be ongoing.
 */
import type { CurrentCall } from "../../basics/records";
import { memberState } from "../../basics/rules";

/** Whether there is anybody to bring into the call. */
export function canAdd(
  { chat, call }: CurrentCall,
  friends: ReadonlyMap<string, unknown>,
): boolean {
  if (!call) return false;
  // One friend may be the very person in the call, hence more than one.
  if (chat.kind !== "group") return call.status === "ongoing" && friends.size > 1;
  const here = new Set(chat.people.map(({ id }) => id));
  return (
    chat.people.some(({ id }) => memberState(call, id) !== "joined") ||
    [...friends.keys()].some((id) => !here.has(id))
  );
}
