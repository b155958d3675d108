import type { Message, MessagePage, MessageSearchPage } from "../../../../bridge/records/Message";
import { type KeptThread, withOwnThread } from "../constellations/threads";
import type { Person } from "../people";
import type { World } from "../world";
import { type Chat, everythingFor, messagesFor } from "./chat";
import { peopleIn } from "./sending";

export const PAGE_SIZE = 50;
export const SEARCH_PAGE_SIZE = 25;

/** The newest of those that come before the message, oldest first. */
function lastBefore(messages: Message[], before: Message | undefined, size: number) {
  const older = before
    ? messages.filter(({ createdAt }) => createdAt < before.createdAt)
    : messages;
  return { page: older.slice(-size), hasMore: older.length > size };
}

/** Of the chat, or of a thread in it. */
export function messagePage(
  world: World,
  me: Person,
  chat: Chat,
  before?: Message,
  thread?: KeptThread,
): MessagePage {
  const { page, hasMore } = lastBefore(messagesFor(chat, me, thread), before, PAGE_SIZE);
  return {
    messages: page.map((message) => withOwnThread(chat, message, me)),
    hasMore,
    people: peopleIn(world, me, page),
  };
}

/** Newest first, over all the chats. Lanterns are not meant to be found again. */
export function searchMessages(
  world: World,
  me: Person,
  chats: Chat[],
  query: string,
  before?: Message,
): MessageSearchPage {
  const wanted = query.toLowerCase();
  const found = chats
    .flatMap((chat) => everythingFor(chat, me))
    .filter(({ body, lantern }) => !lantern && body.toLowerCase().includes(wanted))
    .sort((one, other) => (one.createdAt < other.createdAt ? -1 : 1));
  const { page, hasMore } = lastBefore(found, before, SEARCH_PAGE_SIZE);
  return { results: page.toReversed(), hasMore, people: peopleIn(world, me, page) };
}
