// What I do with people may change both the friends and the chats.
import { inSession } from "../../../foundation/answers/session";
import { refreshConversations } from "../chats/load";
import { refreshFriends } from "./load";

/** Asks for both lists at once, and ends when the friends are in. */
export async function refresh(): Promise<void> {
  void refreshConversations();
  await refreshFriends();
}

/** Gives the answer once the lists show how things stand, which a failure may not tell. */
export async function thenRefresh<Answer>(call: Promise<Answer>): Promise<Answer> {
  if (await inSession(call)) await refresh();
  return call;
}
