// What the second line of a row says.
import type { Conversation } from "../../../bridge/records/Conversation";
import type { User } from "../../../bridge/records/User";
import { shortBody } from "../../foundation/text/previews";
import { firstName } from "../../people/basics/names";
import { attachmentSummary } from "./attachments";
import { eventText } from "./events";
import { typingText } from "./titles";

function memberName({ members }: Conversation, userId: string): string | undefined {
  const member = members.find(({ id }) => id === userId);
  return member && firstName(member);
}

export function lastMessagePreview(chat: Conversation, me: User): string {
  if (!chat.lastMessage) return "No messages yet";
  const { event, senderId, deleted, body, attachments } = chat.lastMessage;
  const nameOf = (userId: string) => memberName(chat, userId) ?? "Someone";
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
