// What the second line of a row says.
import type { Conversation } from "../../../bridge/records/Conversation";
import type { User } from "../../../bridge/records/User";
import { shortBody } from "../../foundation/text/previews";
import { type Friends, useFriends } from "../../people/basics/friends";
import { firstName } from "../../people/basics/names";
import { attachmentSummary } from "./attachments";
import { eventText } from "./events";
import { typingText } from "./titles";

function memberName({ members }: Conversation, userId: string): string | undefined {
  const member = members.find(({ id }) => id === userId);
  return member && firstName(member);
}

/** Who has left a group is still known by name to their friends. */
export function lastMessagePreview(
  chat: Conversation,
  me: User,
  { friendsById }: Pick<Friends, "friendsById"> = useFriends.getState(),
): string {
  if (!chat.lastMessage) return "No messages yet";
  const { event, senderId, deleted, body, attachments } = chat.lastMessage;
  function nameOf(userId: string): string {
    const friend = friendsById.get(userId);
    return memberName(chat, userId) ?? (friend ? firstName(friend) : "Someone");
  }
  if (event) return eventText(event, senderId, me.id, nameOf);

  const text = deleted
    ? "Message deleted"
    : shortBody(body).replace(/\s+/g, " ").trim() || attachmentSummary(attachments);
  if (senderId === me.id) return `You: ${text}`;
  return chat.kind === "group" ? `${nameOf(senderId)}: ${text}` : text;
}

/** Empty when none of them is a member. */
export function typingLine(chat: Conversation, typingIds: readonly string[]): string {
  const names = typingIds.flatMap((id) => memberName(chat, id) ?? []);
  return chat.kind === "dm" && names.length > 0 ? "typing…" : typingText(names);
}
