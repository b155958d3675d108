// What waits for somebody in all their constellations: who has named or answered them, what is planned,
// and who would like to be let in.
import type {
  InboxCounts,
  InboxItem,
  InboxTab,
} from "../../../../bridge/records/constellations/Inbox";
import { everythingFor } from "../chats/chat";
import { type Person, personById, userOf } from "../people";
import { perWorld } from "../perWorld";
import { pushToAll } from "../sessions";
import type { World } from "../world";
import { whyCalled } from "./chatting";
import { type Constellation, constellationsOf } from "./constellation";
import { eventNoticesFor } from "./events";
import { can, maySee } from "./rights";

const PAGE = 20;

/**
 * Only the keys of read items are kept. The items themselves are put together anew at each call,
 * so a key has to come out the same each time or the item turns unread again.
 */
const memory = perWorld(() => ({
  /** The keys of what each has read. */
  read: new Map<Person, Set<string>>(),
}));

/**
 * `satisfies` makes the compiler refuse a new kind of item that has no tab here. Without one,
 * `inboxFor` couldn't count it.
 */
const TAB_OF = {
  mention: "mentions",
  reply: "replies",
  event: "events",
  request: "requests",
} as const satisfies Record<InboxItem["kind"], InboxTab>;

export const tellInbox = (world: World, people: Iterable<Person>) =>
  pushToAll(world, people, "inbox:changed");

/**
 * Cuts a constellation or nebula down to these two fields, so that the rest of the kept object
 * doesn't go out with the item.
 */
const placeOf = ({ id, name }: { id: string; name: string }) => ({ id, name });

function saidTo(world: World, me: Person, constellation: Constellation) {
  const nebulas = constellation.nebulas.filter((each) => maySee(constellation, each, me));
  return nebulas.flatMap((nebula) =>
    everythingFor(nebula.chat, me).flatMap((message) => {
      // An empty list vanishes in `flatMap`, so messages that don't call this person leave no
      // trace. The kind becomes part of the key, as in "reply:" followed by the message's id.
      const kind = whyCalled(constellation, message, me);
      if (!kind) return [];
      return {
        key: `${kind}:${message.id}`,
        kind,
        createdAt: message.createdAt,
        constellation: placeOf(constellation),
        nebula: placeOf(nebula),
        messageId: message.id,
        sender: userOf(personById(world, message.senderId), me),
        text: message.body,
        repliedTo: kind === "reply" ? (message.replyTo?.body ?? null) : null,
      };
    }),
  );
}

/**
 * Who may not approve requests gets an empty list instead of a refusal, since the inbox gathers
 * from all constellations at once and one refusal would spoil the whole of it.
 */
const askedOf = (me: Person, constellation: Constellation) =>
  can(constellation, me, "approveRequests")
    ? [...constellation.requests].map(([person, { note, at }]) => ({
        key: `request:${constellation.id}:${person.id}`,
        kind: "request" as const,
        createdAt: at,
        constellation: placeOf(constellation),
        nebula: null,
        messageId: null,
        request: { user: userOf(person, me), note },
      }))
    : [];

const plannedIn = (world: World, me: Person, constellation: Constellation) =>
  eventNoticesFor(world, me, constellation).map(({ nebula, ...notice }) => ({
    ...notice,
    kind: "event" as const,
    constellation: placeOf(constellation),
    nebula: placeOf(nebula),
  }));

function itemsFor(world: World, me: Person): InboxItem[] {
  const { read } = memory(world);
  // For somebody who has read nothing yet, `read.get(me)` is undefined and each item counts as
  // unread.
  return constellationsOf(world, me)
    .flatMap((each) => [
      ...saidTo(world, me, each),
      ...plannedIn(world, me, each),
      ...askedOf(me, each),
    ])
    .map((item) => ({ ...item, unread: !read.get(me)?.has(item.key) }))
    .sort((one, other) => (one.createdAt < other.createdAt ? 1 : -1));
}

export function inboxFor(world: World, me: Person, tab: string, before: string | null) {
  const all = itemsFor(world, me);
  const counts: InboxCounts = { all: 0, mentions: 0, replies: 0, events: 0, requests: 0 };
  // Counted before the tab and `before` are applied, so the numbers stay the same on every page.
  // Two unread mentions and one unread request give all 3, mentions 2 and requests 1.
  for (const { kind } of all.filter(({ unread }) => unread)) {
    counts.all++;
    counts[TAB_OF[kind]]++;
  }
  // `before` is exclusive: what was created at that very time is left out.
  const wanted = all.filter(
    ({ kind, createdAt }) =>
      (tab === "all" || TAB_OF[kind] === tab) && (!before || createdAt < before),
  );
  // With 45 wanted items the first 20 go out and `more` is true; with exactly 20 it is false.
  return { items: wanted.slice(0, PAGE), counts, more: wanted.length > PAGE };
}

/** Without keys, all that there is. */
export function readInbox(world: World, me: Person, keys?: string[]): void {
  const { read } = memory(world);
  // Only a missing list means everything. An empty one marks nothing as read.
  const seen = keys ?? itemsFor(world, me).map(({ key }) => key);
  read.set(me, new Set([...(read.get(me) ?? []), ...seen]));
}
