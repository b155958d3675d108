// A chat in each state that a row of the chat list can show.
import type { Conversation } from "../../bridge/records/Conversation";
import type { Message } from "../../bridge/records/Message";
import type { Presence } from "../../bridge/records/Presence";
import type { User } from "../../bridge/records/User";
import { useConversations } from "../chat/basics/conversations";
import { muteUntil } from "../chat/basics/mute";
import { useFriendsLive } from "../people/basics/friendsLive";
import { usePresence } from "../people/basics/presence";
import { useSocial } from "../people/basics/social";

const minutesAgo = (minutes: number) => new Date(Date.now() - minutes * 60_000).toISOString();
/**
 * Worked out once as the module loads, so whatever uses it shares exactly the same moment, three
 * hours before.
 */
const EARLIER = minutesAgo(180);

/**
 * The id is the first name in lower case: "Theo Lindqvist" becomes `theo`. The typists, presences,
 * glows and streams below refer to people by these ids, so a changed first name must be changed
 * there too, and two people with one first name would clash.
 */
function person(displayName: string): User {
  const id = displayName.toLowerCase().replace(/ .*/, "");
  return { id, username: id, displayName, avatarVersion: null };
}

export const ME = person("Mira Okafor");
const THEO = person("Theo Lindqvist");
const JUNE = person("June Abara");
const KAI = person("Kai Tanaka");

/**
 * The body serves as the id too, so two messages with the same text share an id unless `more`
 * gives another.
 */
const said = (senderId: string, body: string, more?: Partial<Message>): Message => ({
  id: body,
  conversationId: "",
  senderId,
  body,
  createdAt: EARLIER,
  editedAt: null,
  deleted: false,
  replyTo: null,
  attachments: [],
  reactions: [],
  event: null,
  ...more,
});

/**
 * The chat takes its partner's id, so `june` names both the person and the chat with her. `more`
 * comes last and can replace any field.
 */
const dm = (partner: User, more?: Partial<Conversation>): Conversation => ({
  id: partner.id,
  kind: "dm",
  partner,
  partnerReadAt: null,
  name: null,
  createdBy: null,
  members: [partner],
  memberCount: 2,
  canMessage: true,
  lastMessage: null,
  activityAt: EARLIER,
  unreadCount: 0,
  pinnedAt: null,
  mutedUntil: null,
  ...more,
});

/**
 * Starts from a direct chat for the common defaults; `ME` just fills the partner's place, and what
 * came from it is replaced here. `members` leaves `ME` out, so the count adds one: the cabin's
 * three members make 4.
 */
const group = (id: string, name: string | null, members: User[], more: Partial<Conversation>) =>
  dm(ME, {
    id,
    kind: "group",
    partner: null,
    name,
    members,
    memberCount: members.length + 1,
    ...more,
  });

/**
 * The order here is the order of the ids in the store, pinned chats or not; nothing in this code
 * sorts them.
 */
const CHATS = [
  dm(THEO, { pinnedAt: minutesAgo(30) }),
  group("cabin", "Cabin weekend 🌲", [JUNE, KAI, THEO], {
    pinnedAt: minutesAgo(20),
    unreadCount: 4,
    mentionCount: 1,
    lastMessage: said("june", "@mira can you bring the **lanterns**?"),
  }),
  dm(JUNE, { unreadCount: 2 }),
  dm(KAI),
  group("books", "Book club", [KAI, JUNE], { lastMessage: said("kai", "Chapter nine!") }),
  dm(person("Priya Raman")),
  group("street", "Linden Street neighbours and their dogs", [THEO, JUNE], {
    unreadCount: 128,
    mutedUntil: muteUntil("forever"),
    lastMessage: said("theo", "Whose ladder is this?"),
  }),
  dm(person("Noor Haddad"), { mutedUntil: muteUntil("8h") }),
  dm(person("Sol Ferreira"), { lastMessage: said(ME.id, "See you at eight 🌙") }),
  group("three", null, [KAI, THEO], {
    lastMessage: said("kai", "", { event: { type: "added", userIds: [ME.id] } }),
  }),
  dm(person("Wren Achterberg")),
];

/**
 * One typist in a direct chat, and two at once in a group. The chat ids must be among those above.
 */
export const TYPISTS = [
  { conversationId: "june", userId: "june" },
  { conversationId: "books", userId: "kai" },
  { conversationId: "books", userId: "june" },
];

/**
 * Each entry names only what differs from `ONLINE`, which fills in the rest. Who isn't listed,
 * such as `sol`, has no presence in the store at all.
 */
const PRESENCE: [string, Partial<Presence>][] = [
  ["theo", { statusText: "Repotting the ferns 🪴" }],
  ["june", { mobile: true }],
  ["kai", { activity: { name: "Moth & Lantern", since: EARLIER } }],
  ["priya", { status: "away" }],
  ["noor", { status: "offline", lastSeenAt: EARLIER }],
];
const ONLINE: Presence = {
  status: "online",
  statusText: null,
  lastSeenAt: null,
  activity: null,
  mobile: false,
};

/** `more` plain chats follow the samples. */
export function fillStores(more = 0): void {
  // `fillStores(500)` makes `plain-0` to `plain-499`, titled "Group 1" to "Group 500".
  const plain = Array.from({ length: more }, (_, index) =>
    group(`plain-${index}`, `Group ${index + 1}`, [THEO, KAI], {
      lastMessage: said("kai", "Hello"),
    }),
  );
  // A `Map` keeps the order in which keys were added, so `ids`, taken from its keys, has the
  // samples first. A repeated id would leave one chat, the later one. Both fields are replaced
  // whole, so another call undoes pins, mutes and counts changed since.
  const byId = new Map([...CHATS, ...plain].map((chat) => [chat.id, chat]));
  useConversations.setState({ ids: [...byId.keys()], byId, chatsLoaded: true });
  usePresence.setState({
    presence: new Map(PRESENCE.map(([id, presence]) => [id, { ...ONLINE, ...presence }])),
  });
  useSocial.setState({
    glows: {
      theo: { level: 5, litToday: true, days: 112 },
      june: { level: 2, litToday: false, days: 6 },
    },
    birthdays: ["priya"],
  });
  const stream = { title: "One more run", game: null, url: "", startedAt: EARLIER };
  useFriendsLive.setState({
    streams: new Map([["kai", { userId: "kai", source: "twitch", ...stream }]]),
  });
}
