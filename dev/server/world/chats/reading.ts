// What is unread, who has seen what, and who is about to write.
import type { FireflyEmoji, Message } from "../../../../bridge/records/Message";
import { iso, SECOND_MS } from "../clock";
import type { Person } from "../people";
import { randomWord } from "../random";
import { conflict } from "../refusal";
import { push, pushToAll } from "../sessions";
import type { World } from "../world";
import { erase, updated } from "./changes";
import {
  type Chat,
  canMessage,
  chatOf,
  checkCanMessage,
  isShown,
  othersIn,
  partnerIn,
  seatOf,
  tellMembers,
} from "./chat";

const LANTERN_FADES_MS = 10 * SECOND_MS;

/** One's own messages, deleted ones and system lines are never unread. */
export function unreadIn(chat: Chat, me: Person): Message[] {
  const mine = seatOf(chat, me);
  const lastRead = chat.messages.findLastIndex(({ createdAt }) => createdAt <= mine.readAt);
  return chat.messages
    .slice(lastRead + 1)
    .filter(
      (each) => each.senderId !== me.id && !each.event && !each.deleted && isShown(mine, each),
    );
}

/** Who gives no receipts gets none. */
export const sharesReceipts = (...people: Person[]) =>
  people.every(({ settings }) => settings.readReceipts);

/** A lantern begins to fade when all but its sender have seen it. */
function fadeLanterns(world: World, chat: Chat): void {
  const isSeen = ({ senderId, createdAt }: Message) =>
    [...chat.seats].every(([{ id }, { seenAt }]) => id === senderId || (seenAt ?? "") >= createdAt);
  for (const message of chat.messages) {
    if (!message.lantern || message.lanternFadeAt || message.deleted || !isSeen(message)) continue;
    message.lanternFadeAt = world.clock.stamp(LANTERN_FADES_MS);
    world.clock.at(message.lanternFadeAt, () => erase(world, message));
    updated(world, message);
  }
}

/** Gives the time up to which the chat is now read. */
export function markRead(world: World, me: Person, chat: Chat): string {
  const readAt = world.clock.stamp();
  Object.assign(seatOf(chat, me), { readAt, seenAt: readAt });
  const partner = partnerIn(chat, me);
  if (partner && sharesReceipts(me, partner)) {
    push(world, partner, "conversation:read", { conversationId: chat.id, userId: me.id, readAt });
  }
  fadeLanterns(world, chat);
  return readAt;
}

/** A nebula's counts lie in other lists than those of the chats that this event is about. */
function tellMine(world: World, me: Person, chat: Chat, event: string, payload: object): void {
  push(world, me, event, { conversationId: chat.id, ...payload });
  for (const news of chat.nebula?.ownNews ?? []) push(world, me, ...news);
}

/** This message and all after it are unread again. */
export function markUnread(world: World, me: Person, message: Message): void {
  const chat = chatOf(world, message);
  const lastReadAt = iso(Date.parse(message.createdAt) - 1);
  seatOf(chat, me).readAt = lastReadAt;
  tellMine(world, me, chat, "conversation:unread", { lastReadAt });
}

export interface Clearing {
  clearedAt: string;
  previous: string | null;
}

function setCleared(world: World, me: Person, chat: Chat, clearedAt: string | null): void {
  seatOf(chat, me).clearedAt = clearedAt;
  tellMine(world, me, chat, "conversation:cleared", { clearedAt });
}

/** Hides all that was said so far, from this person alone. */
export function clearChat(world: World, me: Person, chat: Chat): Clearing {
  const clearing = { clearedAt: world.clock.stamp(), previous: seatOf(chat, me).clearedAt };
  setCleared(world, me, chat, clearing.clearedAt);
  return clearing;
}

export function undoClear(world: World, me: Person, chat: Chat, { clearedAt, previous }: Clearing) {
  if (seatOf(chat, me).clearedAt !== clearedAt) throw conflict("It's too late to undo that.");
  setCleared(world, me, chat, previous);
  return previous;
}

export function showTyping(world: World, me: Person, chat: Chat): void {
  if (!me.settings.showTyping || !canMessage(chat, me)) return;
  pushToAll(world, othersIn(chat, me), "typing", { conversationId: chat.id, userId: me.id });
}

export function sendFireflies(world: World, me: Person, chat: Chat, emoji: FireflyEmoji): void {
  checkCanMessage(chat, me);
  const flight = { conversationId: chat.id, userId: me.id, emoji, id: randomWord(16) };
  tellMembers(world, chat, "chat:fireflies", flight);
}
