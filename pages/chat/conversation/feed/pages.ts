// How pages from the server join the messages that are shown.
import type { Message } from "../../../../bridge/records/Message";
import type { User } from "../../../../bridge/records/User";
import { reuse, sameItems } from "../../../foundation/answers/reuse";
import type { Messages } from "../../basics/messageLists";
import type { LoadedPage } from "../../basics/prefetch";

const idsOf = (list: Messages) => new Set(list.map(({ id }) => id));
export const isOlder = (one: Message, other: Message) =>
  Date.parse(one.createdAt) < Date.parse(other.createdAt);

export function withOlder(list: Messages, older: Messages): Messages {
  const loaded = idsOf(list);
  return [...older.filter(({ id }) => !loaded.has(id)), ...list];
}

export const joined = (older: LoadedPage, newer: LoadedPage): LoadedPage => ({
  messages: withOlder(newer.messages, older.messages),
  hasMore: older.hasMore,
  people: [...older.people, ...newer.people],
});

/** Nothing is missing between this message and the page. */
export const meets = ({ messages, hasMore }: LoadedPage, message: Message) =>
  !hasMore || messages.some((each) => each.id === message.id || isOlder(each, message));

/**
 * The shown messages after the newest ones were asked for again. Of those that the answer lacks,
 * the ones stay that came while it was on its way, and, if the two meet, those from before it.
 */
export function merged(
  shown: Messages,
  fresh: LoadedPage,
  { shownWhenAsked, met }: { shownWhenAsked: Messages; met: boolean },
): Messages {
  const [first] = fresh.messages;
  const [inPage, known] = [idsOf(fresh.messages), idsOf(shownWhenAsked)];
  const overlap = shown.findIndex(({ id }) => id === first?.id);
  const before: Message[] = [];
  const after: Message[] = [];
  shown.forEach((message, index) => {
    if (inPage.has(message.id)) return;
    const isLive = !known.has(message.id);
    if (first && (index < overlap || isOlder(message, first))) {
      if (fresh.hasMore && (met || isLive)) before.push(message);
    } else if (isLive) {
      after.push(message);
    }
  });

  const byId = new Map(shown.map((message) => [message.id, message]));
  const page = fresh.messages.map((message) => reuse(byId.get(message.id), message));
  const list = [...before, ...page, ...after];
  return sameItems(list, shown) ? shown : list;
}

export function withPeople(
  known: ReadonlyMap<string, User>,
  people: readonly User[],
): ReadonlyMap<string, User> {
  const news = people.filter(
    (person) => reuse(known.get(person.id), person) !== known.get(person.id),
  );
  if (news.length === 0) return known;
  return new Map([...known, ...news.map((person) => [person.id, person] as const)]);
}
