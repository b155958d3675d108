import type { Conversation } from "../../../bridge/records/Conversation";
import type { User } from "../../../bridge/records/User";

/** Why it failed; null when it worked, or when the session has ended. */
type Outcome = Promise<string | null>;

/** What the group dialogs ask of the screen around them, which keeps the chats. */
export interface GroupChanges {
  create(friendIds: string[], name: string | null): Outcome;
  add(group: Conversation, friendIds: string[]): Outcome;
  rename(group: Conversation, name: string | null): Outcome;
  setPhoto(group: Conversation, webp: ArrayBuffer): Outcome;
  removePhoto(group: Conversation): Outcome;
  removeMember(group: Conversation, person: User): Outcome;
}
