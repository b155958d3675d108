// The chat list, and what each person arranges in theirs.
import type { Conversation, MuteDuration } from "../../../../bridge/records/Conversation";
import { HOUR_MS, iso } from "../clock";
import { type Person, userOf } from "../people";
import { forbidden, invalid } from "../refusal";
import type { World } from "../world";
import {
  type Chat,
  canMessage,
  chatsOf,
  isShown,
  makeChat,
  othersIn,
  partnerIn,
  seatOf,
} from "./chat";
import { sharesReceipts, unreadIn } from "./reading";

const MUTE_HOURS = { "1h": 1, "8h": 8, "24h": 24 };
const FOREVER = "2100-01-01T00:00:00.000Z";

export function conversationOf(chat: Chat, me: Person): Conversation {
  const mine = seatOf(chat, me);
  const { pinnedAt, mutedUntil, closedAt, clearedAt, joinedAt, groupPosition } = mine;
  const partner = partnerIn(chat, me);
  const newest = chat.messages.at(-1);
  const unread = unreadIn(chat, me);
  return {
    id: chat.id,
    kind: chat.kind,
    partner: partner ? userOf(partner, me) : null,
    partnerReadAt: partner && sharesReceipts(me, partner) ? seatOf(chat, partner).seenAt : null,
    name: chat.name,
    photoVersion: chat.photo?.version ?? null,
    createdBy: chat.owner?.id ?? null,
    members: othersIn(chat, me).map((member) => userOf(member, me)),
    memberCount: chat.seats.size,
    canMessage: canMessage(chat, me),
    lastMessage: newest && isShown(mine, newest) ? newest : null,
    activityAt: newest?.createdAt ?? chat.createdAt,
    unreadCount: unread.length,
    mentionCount: unread.filter(({ mentions }) => mentions?.includes(me.id)).length,
    pinnedAt,
    mutedUntil: mutedUntil && Date.parse(mutedUntil) > Date.now() ? mutedUntil : null,
    closedAt,
    clearedAt,
    joinedAt,
    groupPosition,
  };
}

const activityOf = ({ messages, createdAt }: Chat) => messages.at(-1)?.createdAt ?? createdAt;

/** The one in which something happened last comes first. */
export const newestFirst = (chats: Chat[]) =>
  chats.sort((one, other) => (activityOf(one) < activityOf(other) ? 1 : -1));

export const recentChatsOf = (world: World, me: Person) => newestFirst(chatsOf(world, me));

/** The one chat that the two have, begun now if there is none. */
export function directChat(world: World, me: Person, other: Person): Chat {
  const known = chatsOf(world, me).find((chat) => partnerIn(chat, me) === other);
  if (!known && !me.friends.has(other)) throw forbidden("You can only message your friends.");
  return known ?? makeChat(world, "dm", [me, other]);
}

function checkListed({ nebula }: Chat): void {
  if (nebula) throw invalid("That only works with a chat of your list.");
}

export function pinChat(world: World, me: Person, chat: Chat, pinned = true): void {
  checkListed(chat);
  const mine = seatOf(chat, me);
  mine.pinnedAt = pinned ? (mine.pinnedAt ?? world.clock.stamp()) : null;
}

/** What was unread goes with the chat, though nobody has seen it. */
export function closeChat(world: World, me: Person, chat: Chat, closed = true): void {
  checkListed(chat);
  const mine = seatOf(chat, me);
  mine.closedAt = closed ? world.clock.stamp() : null;
  mine.readAt = mine.closedAt ?? mine.readAt;
}

export const muteEnd = (world: World, duration: MuteDuration) =>
  duration === "forever" ? FOREVER : world.clock.stamp(MUTE_HOURS[duration] * HOUR_MS);

/** Null lets the chat be heard again. */
export function muteChat(world: World, me: Person, chat: Chat, duration: MuteDuration | null) {
  seatOf(chat, me).mutedUntil = duration && muteEnd(world, duration);
}

/** Pins stand in the order of their times, so those are given anew, a millisecond apart. */
export function orderPins(me: Person, chats: Chat[]): void {
  const pinned = chats.map((chat) => seatOf(chat, me)).filter(({ pinnedAt }) => pinnedAt);
  const earliest = Math.min(...pinned.map(({ pinnedAt }) => Date.parse(pinnedAt ?? "")));
  for (const [index, mine] of pinned.entries()) mine.pinnedAt = iso(earliest + index);
}

export function orderGroups(me: Person, chats: Chat[]): void {
  for (const [index, chat] of chats.entries()) seatOf(chat, me).groupPosition = index;
}
