// What the list of all chats says of each, and how one is found in it.
import type { Conversation } from "../../../../bridge/records/Conversation";
import type { User } from "../../../../bridge/records/User";
import { isMe } from "../../../foundation/answers/session";
import { DAY_MS } from "../../../foundation/time/zones";
import { matches } from "../../../people/basics/friendFilters";
import { textOf } from "../../basics/messages";
import { lastMessagePreview } from "../../basics/previewLines";
import { groupMatches } from "../../basics/search";
import { clockTime, monthAndDay, shortWeekday } from "../../basics/times";

export const isChat = (chat: Conversation, query: string): boolean =>
  chat.partner ? matches(chat.partner, query) : groupMatches(chat, query);

const midnightOf = (time: number) => new Date(time).setHours(0, 0, 0, 0);

/** "9:05 PM", "Yesterday", "Tue", "Mar 3". */
export function listTime(iso: string, now: number): string {
  // A day on which the clocks change is longer or shorter.
  const days = Math.round((midnightOf(now) - midnightOf(Date.parse(iso))) / DAY_MS);
  if (days <= 0) return clockTime(iso);
  if (days === 1) return "Yesterday";
  return days < 7 ? shortWeekday(iso) : monthAndDay(iso);
}

/** Who has left a group has no name in it any more. */
export function previewOf(chat: Conversation, me: User): string {
  const { kind, members, lastMessage } = chat;
  if (!lastMessage || lastMessage.event) return lastMessagePreview(chat, me);
  if (lastMessage.deleted) return "Message deleted";
  const { senderId } = lastMessage;
  const isKnown = kind === "dm" || isMe(senderId) || members.some(({ id }) => id === senderId);
  return isKnown ? lastMessagePreview(chat, me) : textOf(lastMessage).replace(/\s+/g, " ").trim();
}
