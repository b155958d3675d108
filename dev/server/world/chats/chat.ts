// What a chat is, and who may see what of it.
import { randomUUID } from "node:crypto";
import type { Message } from "../../../../bridge/records/Message";
import type { KeptThread } from "../constellations/threads";
import { areApart } from "../friends";
import { type Person, userOf } from "../people";
import { forbidden, notFound, orNotFound } from "../refusal";
import { type News, pushToAll } from "../sessions";
import type { World } from "../world";

/** What is one member's own in a chat. All times are ISO texts, which sort as the times do. */
export interface Seat {
  joinedAt: string;
  /** What came later is unread. "Mark unread" sets it back. */
  readAt: string;
  /** The receipt, which is never set back. */
  seenAt: string | null;
  clearedAt: string | null;
  closedAt: string | null;
  pinnedAt: string | null;
  mutedUntil: string | null;
  groupPosition: number | null;
}

/** What a constellation has to say about the chat of a nebula. */
export interface NebulaRules {
  /** What has an app load again what its person has of it. */
  ownNews: News[];
  /** All that is said there belongs to a signal. */
  isForum: boolean;
  mayPost(person: Person): boolean;
  /** Refuses somebody who writes too fast. */
  checkPace(person: Person): void;
  mayPin(person: Person): boolean;
  /** To another chat. */
  mayForward(): boolean;
  mayDelete(person: Person, message: Message): boolean;
  onEdit(person: Person): void;
  onDelete(person: Person, message: Message): void;
  /** Beside people, the words may call on roles and on everybody. */
  callsIn(sender: Person, body: string): Pick<Message, "mentionEveryone" | "mentionRoles">;
  /** Gives what is to be done with a message that has to wait for a look before it may `show`. */
  screen(
    sender: Person,
    content: Partial<Message>,
  ): ((message: Message, show: () => void) => void) | null;
  onPost(message: Message): void;
}

export interface Chat {
  id: string;
  kind: "dm" | "group";
  name: string | null;
  photo: { version: string; picture: Uint8Array } | null;
  owner: Person | null;
  createdAt: string;
  /** The members, in the order in which they came. */
  seats: Map<Person, Seat>;
  /** Oldest first. */
  messages: Message[];
  /** Those that nobody but their senders sees, until somebody has looked at them. */
  held: Message[];
  /** Who pinned each, oldest pin first. */
  pins: Map<Message, Person>;
  /** Set for the chat of a nebula, which no list of chats shows. */
  nebula?: NebulaRules;
  /** The trails and signals of a nebula, by their ids. What is said in them lies there. */
  threads: Map<string, KeptThread>;
}

export function seat(chat: Chat, person: Person, joinedAt: string): void {
  chat.seats.set(person, {
    joinedAt,
    readAt: joinedAt,
    seenAt: null,
    clearedAt: null,
    closedAt: null,
    pinnedAt: null,
    mutedUntil: null,
    groupPosition: null,
  });
}

/** The first member owns a group. Nobody is told. */
export function makeChat(
  world: World,
  kind: Chat["kind"],
  members: Person[],
  createdAt = world.clock.stamp(),
): Chat {
  const chat: Chat = {
    id: randomUUID(),
    kind,
    name: null,
    photo: null,
    owner: (kind === "group" && members[0]) || null,
    createdAt,
    seats: new Map(),
    messages: [],
    held: [],
    pins: new Map(),
    threads: new Map(),
  };
  for (const member of members) seat(chat, member, createdAt);
  world.chats.set(chat.id, chat);
  return chat;
}

const NO_CHAT = "That chat isn't there anymore.";
const NO_MESSAGE = "That message isn't there anymore.";

export const seatOf = (chat: Chat, me: Person): Seat => orNotFound(chat.seats.get(me), NO_CHAT);

/** To somebody who is not in it, a chat is not there. */
export function chatFor(world: World, me: Person, id: string): Chat {
  const chat = world.chats.get(id.toLowerCase());
  if (!chat?.seats.has(me)) throw notFound(NO_CHAT);
  return chat;
}

export const chatsOf = (world: World, me: Person) =>
  [...world.chats.values()].filter(({ seats, nebula }) => seats.has(me) && !nebula);

export const othersIn = (chat: Chat, me: Person) =>
  [...chat.seats.keys()].filter((member) => member !== me);

export const partnerIn = (chat: Chat, me: Person) =>
  chat.kind === "dm" ? othersIn(chat, me)[0] : undefined;

export const titleOf = (chat: Chat, me: Person) =>
  chat.name ??
  (othersIn(chat, me)
    .map((other) => userOf(other, me).displayName)
    .join(", ") ||
    "Just you");

/** A direct chat takes messages only while the two are friends. */
export function canMessage(chat: Chat, me: Person): boolean {
  if (chat.nebula?.mayPost(me) === false) return false;
  const partner = partnerIn(chat, me);
  return chat.seats.has(me) && (!partner || (me.friends.has(partner) && !areApart(me, partner)));
}

export function checkCanMessage(chat: Chat, me: Person): void {
  if (!canMessage(chat, me)) throw forbidden("You can't send messages in this chat.");
}

/** Whether the member still sees the message: they may have cleared the chat since. */
export const isShown = ({ clearedAt }: Seat, { createdAt }: Message) =>
  createdAt > (clearedAt ?? "");

/** Those of the chat, or of a thread in it. */
export function messagesFor(chat: Chat, me: Person, thread?: KeptThread): Message[] {
  const mine = seatOf(chat, me);
  const shown = (thread ?? chat).messages.filter((message) => isShown(mine, message));
  const held = chat.held.filter(
    ({ senderId, threadId }) => senderId === me.id && threadId === thread?.id,
  );
  if (held.length === 0) return shown;
  return [...shown, ...held].sort((one, other) => (one.createdAt < other.createdAt ? -1 : 1));
}

const NO_THREAD = "That conversation isn't there anymore.";

export const threadIn = ({ threads }: Pick<Chat, "threads">, id: string): KeptThread =>
  orNotFound(threads.get(id.toLowerCase()), NO_THREAD);

/** All that was said in it, and in its trails and signals. An answer may lie in both. */
export const everythingIn = ({ messages, threads }: Chat): Message[] => [
  ...new Set([...messages, ...[...threads.values()].flatMap((thread) => thread.messages)]),
];

/** What the member still sees of that. */
export function everythingFor(chat: Chat, me: Person): Message[] {
  const mine = seatOf(chat, me);
  return everythingIn(chat).filter((message) => isShown(mine, message));
}

/** With `chatId`, only when it lies in that chat. */
export function messageFor(world: World, me: Person, id: string, chatId?: string): Message {
  const message = orNotFound(world.messages.get(id.toLowerCase()), NO_MESSAGE);
  const chat = chatFor(world, me, chatId ?? message.conversationId);
  if (chat.id !== message.conversationId) throw notFound(NO_MESSAGE);
  return message;
}

export const chatOf = (world: World, { conversationId }: Message): Chat =>
  orNotFound(world.chats.get(conversationId), NO_CHAT);

export const canPin = (chat: Chat, me: Person) =>
  canMessage(chat, me) && chat.nebula?.mayPin(me) !== false;

/** The chat of a message that still stands, for somebody who may write there. */
export function chatToActIn(world: World, me: Person, message: Message): Chat {
  const chat = chatOf(world, message);
  checkCanMessage(chat, me);
  if (message.deleted || message.event) throw notFound(NO_MESSAGE);
  return chat;
}

export const tellMembers = (world: World, chat: Chat, event: string, payload?: unknown) =>
  pushToAll(world, chat.seats.keys(), event, payload);
