// Fills the world for tests and benches: at once, and without a word to anybody.
import { type Chat, makeChat } from "./chats/chat";
import { directChat } from "./chats/list";
import { record } from "./chats/sending";
import { mentionsIn } from "./chats/text";
import { iso, MINUTE_MS } from "./clock";
import { tie } from "./friends";
import { addPerson, type Person } from "./people";
import { setDevice } from "./presence";
import type { World } from "./world";

const GIVEN_NAMES = "Ari Bea Cleo Dev Esme Finn Gus Hana Ivo Jules Kai Lena Mona Nils".split(" ");
const FAMILY_NAMES =
  "Ash Birch Cole Dunn Eze Ford Gray Holt Ito Joshi Kerr Lund Moss Nash Ortiz".split(" ");
const LINES = [
  "On my way, save me a seat",
  "Did you see the sky just now? 🌙",
  "That was **exactly** what I needed today",
  "ok",
  "I walked home the long way round, past the allotments and along the canal, and I think I have finally worked out what has been bothering me about the plan for Saturday.",
  "Try `git stash` first, then we'll see",
  "haha no way",
];

const nth = <Item>(items: Item[], index: number) => items[index % items.length] as Item;
const times = <Item>(count: number, make: (index: number) => Item) =>
  Array.from({ length: count }, (_, index) => make(index));

type Line = [sender: Person, body: string];

export interface NewChat {
  /** Two people without a name make a direct chat, and are friends; anything else is a group. */
  members: Person[];
  name?: string;
  /** What was said before, a minute apart and up to a minute ago. */
  messages?: Line[];
  /** How many of the last messages nobody has read, but who wrote since. */
  unread?: number;
}

function chatAmong(world: World, { members, name }: NewChat, since: string): Chat {
  const [one, other, third] = members;
  if (one && other && !third && name === undefined) {
    tie(one, other, since);
    return directChat(world, one, other);
  }
  return Object.assign(makeChat(world, "group", members, since), { name: name ?? null });
}

export function addChat(world: World, given: NewChat): Chat {
  const now = Date.parse(world.clock.stamp());
  const since = iso(now - ((given.messages?.length ?? 0) + 1) * MINUTE_MS);
  const chat = chatAmong(world, given, since);
  fillChat(world, chat, given);
  return chat;
}

/** Gives an empty chat, such as a nebula's, its past. */
export function fillChat(
  world: World,
  chat: Chat,
  { messages = [], unread = 0 }: Pick<NewChat, "messages" | "unread">,
): void {
  const now = Date.parse(world.clock.stamp());
  const timeOf = (index: number) => iso(now - (messages.length - index) * MINUTE_MS);
  for (const seat of chat.seats.values()) seat.readAt = timeOf(-1);
  for (const [index, [sender, body]] of messages.entries()) {
    record(world, sender, chat, {
      body,
      createdAt: timeOf(index),
      ...mentionsIn(chat, sender, body),
    });
  }
  const readByAll = timeOf(messages.length - 1 - unread);
  for (const seat of chat.seats.values()) if (seat.readAt < readByAll) seat.readAt = readByAll;
}

/** So many lines for `addChat`, which the people take turns at. Each begins with its number. */
export const chatter = (people: Person[], count: number): Line[] =>
  times(count, (index) => [nth(people, index >> 1), `${index + 1}. ${nth(LINES, index)}`]);

/** People who know nobody yet. Every third is online. */
export const addPeople = (world: World, count: number): Person[] =>
  times(count, (index) => {
    const number = world.people.size;
    const [given, family] = [nth(GIVEN_NAMES, number), nth(FAMILY_NAMES, number)];
    const username = `${given}${number}`.toLowerCase();
    const person = addPerson(world, { username, displayName: `${given} ${family}` });
    if (index % 3 === 0) setDevice(world, person);
    return person;
  });

/** The same, all friends of this one. */
export function addFriends(world: World, me: Person, count: number): Person[] {
  const friends = addPeople(world, count);
  for (const friend of friends) tie(me, friend, friend.joinedAt);
  return friends;
}

/** A direct chat with each of the friends, then groups of them; each chat with a few messages. */
export function addChats(world: World, me: Person, friends: Person[], count: number, messages = 3) {
  return times(count, (index) => {
    const isGroup = index >= friends.length;
    const others = times(isGroup ? 3 : 1, (step) => nth(friends, index + step));
    const members = [...new Set([...others, me])];
    const name = isGroup ? `Group ${index - friends.length + 1}` : undefined;
    return addChat(world, { members, name, messages: chatter(members, messages) });
  });
}
