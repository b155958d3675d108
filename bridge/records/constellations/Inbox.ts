// What waits for the viewer in all their constellations.
import {
  anyOf,
  count,
  flag,
  id,
  listOf,
  oneOf,
  or,
  orNull,
  shape,
  text,
  time,
  timeOrLongAgo,
  wholeText,
} from "../../shape";
import { type User, user } from "../User";

/** In the order in which they stand. */
export const INBOX_TABS = [
  { id: "all", name: "All" },
  { id: "mentions", name: "Mentions" },
  { id: "replies", name: "Replies" },
  { id: "events", name: "Events" },
  { id: "requests", name: "Requests" },
] as const;

export type InboxTab = (typeof INBOX_TABS)[number]["id"];

/** What is unread, by tab. */
export type InboxCounts = Record<InboxTab, number>;

interface Arrival {
  /** By which it is marked as read. Of an event that runs it ends in ":live", of one that soon begins in ":soon". */
  key: string;
  unread: boolean;
  createdAt: string;
  constellation: { id: string; name: string };
  nebula: { id: string; name: string } | null;
  /** Where it was said. */
  messageId: string | null;
}

/** Somebody has named the viewer, or answered them. */
interface Said extends Arrival {
  kind: "mention" | "reply";
  sender: User;
  text: string;
  /** What the viewer had said. */
  repliedTo: string | null;
}

interface Planned extends Arrival {
  kind: "event";
  event: {
    title: string;
    startsAt: string;
    where: string | null;
    /** How many people come. */
    going: number;
    /** The viewer's own answer, such as "going" or "maybe". */
    mine: string | null;
    started: boolean;
  };
}

/** Somebody would like to be let in. */
interface Asked extends Arrival {
  kind: "request";
  request: { user: User; note: string | null };
}

export type InboxItem = Said | Planned | Asked;
export type InboxItemOf<Kind extends InboxItem["kind"]> = Extract<InboxItem, { kind: Kind }>;

export interface InboxPage {
  /** The newest first. */
  items: InboxItem[];
  counts: InboxCounts;
  /** There are older ones. */
  more: boolean;
}

const place = shape({ id, name: text });

const arrival = {
  key: wholeText,
  unread: or(flag, false),
  createdAt: timeOrLongAgo,
  constellation: place,
  nebula: orNull(place),
  messageId: orNull(id),
};

const inboxItem = anyOf(
  shape<Said>({
    ...arrival,
    kind: oneOf("mention", "reply"),
    sender: user,
    text: or(text, ""),
    repliedTo: orNull(text),
  }),
  shape<Planned>({
    ...arrival,
    kind: oneOf("event"),
    event: shape<Planned["event"]>({
      title: text,
      startsAt: time,
      where: orNull(text),
      going: count,
      mine: orNull(id),
      started: or(flag, false),
    }),
  }),
  shape<Asked>({
    ...arrival,
    kind: oneOf("request"),
    request: shape({ user, note: orNull(text) }),
  }),
);

const inboxCounts = shape<InboxCounts>({
  all: count,
  mentions: count,
  replies: count,
  events: count,
  requests: count,
});

export const inboxPage = shape<InboxPage>({
  items: listOf(inboxItem),
  counts: (value) => inboxCounts(Object(value)),
  more: or(flag, false),
});
