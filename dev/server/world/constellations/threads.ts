// Conversations of their own inside a nebula: a trail grows from a message, a signal begins in a forum.
import { randomUUID } from "node:crypto";
import type { Thread } from "../../../../bridge/records/constellations/Thread";
import type { Message } from "../../../../bridge/records/Message";
import { type Chat, checkCanMessage, tellMembers, threadIn } from "../chats/chat";
import { say, tellPosted } from "../chats/sending";
import { type Person, personById } from "../people";
import { conflict, forbidden, invalid } from "../refusal";
import type { World } from "../world";
import { whyCalled } from "./chatting";
import type { Constellation, KeptNebula } from "./constellation";
import { isStaff } from "./rights";

const TITLE_MAX = 100;
const TAGS_MAX = 3;
const PREVIEW_MAX = 200;
const RECENT = 3;

export interface KeptThread
  extends Pick<
    Thread,
    "id" | "title" | "tagIds" | "createdAt" | "closed" | "pinned" | "answerMessageId"
  > {
  constellation: Constellation;
  nebula: KeptNebula;
  author: Person;
  /** Null for a signal. */
  parent: Message | null;
  /** Oldest first. The first of a signal is what it is about. */
  messages: Message[];
  /**
   * Holds the very Person objects, compared by identity. Whoever starts the thread is in it from
   * the beginning, and takeAnswer adds each one who answers.
   */
  followers: Set<Person>;
  /** When each has read it last. */
  readAt: Map<Person, string>;
  /**
   * Bound in start to the world and to this thread, so whoever calls it needs only the message.
   * The person who answers is looked up from its senderId.
   */
  onAnswer(message: Message, alsoInNebula?: boolean): void;
}

/** What everybody sees of it. */
function threadOf(kept: KeptThread): Thread {
  const { id, title, tagIds, createdAt, closed, pinned, answerMessageId } = kept;
  const { nebula, author, parent, messages } = kept;
  // Newest first, so that the Set keeps the latest place of each sender. Senders a, b, a, c, d
  // turn into d, c, a, b, and recentIds is then d, c, a.
  const others = messages.map(({ senderId }) => senderId).reverse();
  // The same for everybody, so following and unread are placeholders that threadFor replaces. The
  // first message of a signal is its subject and no reply: three messages count as 2 replies in a
  // signal and as 3 in a trail. A signal that still waits for its first message stays at 0 instead
  // of falling to -1.
  return {
    id,
    nebulaId: nebula.id,
    parentMessageId: parent?.id ?? null,
    title,
    tagIds,
    authorId: author.id,
    replyCount: parent ? messages.length : Math.max(0, messages.length - 1),
    createdAt,
    lastMessageAt: messages.at(-1)?.createdAt ?? createdAt,
    closed,
    pinned,
    answerMessageId,
    preview: parent ? null : (messages[0]?.body.slice(0, PREVIEW_MAX) ?? null),
    recentIds: [...new Set(others)].slice(0, RECENT),
    following: false,
    unread: 0,
  };
}

/** With what is this person's own. Who does not follow it has only what calls on them unread there. */
export function threadFor(kept: KeptThread, me: Person): Thread {
  const following = kept.followers.has(me);
  const readAt = kept.readAt.get(me) ?? "";
  // The comparison is strict, so a message stamped exactly at readAt counts as read. takeAnswer
  // relies on that when it sets readAt to the stamp of the answer itself.
  const isNew = (message: Message) =>
    message.senderId !== me.id &&
    !message.deleted &&
    message.createdAt > readAt &&
    (following || whyCalled(kept.constellation, message, me) !== null);
  return { ...threadOf(kept), following, unread: kept.messages.filter(isNew).length };
}

/** Who has started a trail from a message, or follows it, sees that on the message. */
export function withOwnThread({ threads }: Chat, message: Message, me: Person): Message {
  // The message is shared by all who read it, so one person's following and unread go into a copy.
  // If the thread is no longer in the chat, the message is given back as it is.
  const kept = message.thread && threads.get(message.thread.id);
  return kept ? { ...message, thread: threadFor(kept, me) } : message;
}

/**
 * Each change ends here. The summary on the parent message is renewed before the news goes out,
 * because readers of the nebula see the trail through it. With a message the news is an answer,
 * without one only a change to the thread.
 */
function tellThread(world: World, kept: KeptThread, message?: Message): void {
  const { constellation, nebula, parent } = kept;
  const thread = threadOf(kept);
  if (parent) parent.thread = thread;
  const news = { constellationId: constellation.id, thread, ...(message && { message }) };
  tellMembers(world, nebula.chat, message ? "thread:message" : "thread:updated", news);
}

function start(
  world: World,
  me: Person,
  constellation: Constellation,
  nebula: KeptNebula,
  about: Pick<KeptThread, "title" | "tagIds" | "parent">,
): KeptThread {
  // Comes before anything is stored or told, so a refusal leaves no trace.
  checkCanMessage(nebula.chat, me);
  const kept: KeptThread = {
    id: randomUUID(),
    createdAt: world.clock.stamp(),
    closed: false,
    pinned: false,
    answerMessageId: null,
    constellation,
    nebula,
    author: me,
    messages: [],
    followers: new Set([me]),
    readAt: new Map(),
    // May name kept inside its own initializer because it runs only later, when an answer comes.
    onAnswer: (message, alsoInNebula) =>
      takeAnswer(world, personById(world, message.senderId), kept, message, alsoInNebula),
    ...about,
  };
  // Has to come before any answer: takeAnswer drops what is meant for a thread that isn't in this
  // map.
  nebula.chat.threads.set(kept.id, kept);
  tellThread(world, kept);
  return kept;
}

/**
 * Without a title the trail takes the first 60 characters of the message it grows from, or the
 * fallback word if that message has no text, as one with only a picture might.
 */
export function startTrail(
  world: World,
  me: Person,
  constellation: Constellation,
  nebula: KeptNebula,
  parent: Message,
  title = parent.body.slice(0, 60) || "Trail",
): KeptThread {
  if (nebula.kind !== "text") throw invalid("Trails grow in text nebulas only.");
  if (nebula.threadsStaffOnly && !isStaff(constellation, me))
    throw forbidden("Only the staff can start trails here.");
  // Relies on tellThread having put the summary on the parent and on deleteThread taking it off
  // again, so a message has one trail at a time.
  if (parent.thread) throw conflict("That message has a trail already.");
  // An answer carries a threadId, so trails can't grow inside trails.
  if (parent.threadId || parent.deleted) throw invalid("No trail can grow from that message.");
  return start(world, me, constellation, nebula, { title, tagIds: [], parent });
}

function checkTags(
  constellation: Constellation,
  { forum }: KeptNebula,
  me: Person,
  tagIds: readonly string[],
): void {
  // The tags that this person may use: staff have all of them, others those not kept for staff.
  // Undefined if the nebula has no forum settings.
  const open = forum?.tags.filter(({ staffOnly }) => !staffOnly || isStaff(constellation, me));
  if (tagIds.length > TAGS_MAX) throw invalid(`Pick up to ${TAGS_MAX} tags.`);
  if (!tagIds.every((id) => open?.some((tag) => tag.id === id)))
    throw invalid("That tag can't be used here.");
  // Asks for a tag only if there is one this person could pick. Otherwise a forum with nothing but
  // staff tags would shut out everybody else.
  if (forum?.requireTag && open?.length && tagIds.length === 0) throw invalid("Pick a tag first.");
}

/** Without words it waits for its first message. */
export function startSignal(
  world: World,
  me: Person,
  constellation: Constellation,
  nebula: KeptNebula,
  { title, tagIds = [], text }: { title: string; tagIds?: string[]; text?: string },
): KeptThread {
  if (nebula.kind !== "forum") throw invalid("Signals belong in a forum.");
  if (!title.trim() || title.length > TITLE_MAX) throw invalid("Give your signal a title.");
  // All checks on the signal's own fields stand before start, which stores the thread and tells
  // the members at once.
  checkTags(constellation, nebula, me, tagIds);
  const kept = start(world, me, constellation, nebula, { title, tagIds, parent: null });
  if (text) answerIn(world, me, kept, text);
  return kept;
}

/** A reply opens it again. Whoever answers follows it from then on. */
function takeAnswer(
  world: World,
  me: Person,
  kept: KeptThread,
  message: Message,
  alsoInNebula = false,
): void {
  const { chat } = kept.nebula;
  // Deleted while the answer waited for a look.
  if (!chat.threads.has(kept.id)) return;
  // Set before tellThread, so the thread that goes out with the answer is shown as open already.
  kept.closed = false;
  kept.followers.add(me);
  // Takes the stamp of the message, not the present time, so what others write after this answer
  // still counts as unread.
  kept.readAt.set(me, message.createdAt);
  tellThread(world, kept, message);
  // Only a trail can show its answer in the nebula as well. For a signal the parent is null, so
  // the flag has no effect and the else branch runs.
  if (kept.parent && alsoInNebula) {
    chat.messages.push(message);
    tellPosted(world, chat, message);
  } else chat.nebula?.onPost(message);
}

export const answerIn = (
  world: World,
  me: Person,
  thread: KeptThread,
  text: string,
  alsoInNebula = false,
) => say(world, me, thread.nebula.chat, text, { thread, alsoInNebula });

type Change = Partial<
  Pick<KeptThread, "title" | "closed" | "pinned" | "tagIds" | "answerMessageId">
>;

function checkOwn(me: Person, { author, constellation }: KeptThread): void {
  if (author !== me && !isStaff(constellation, me))
    throw forbidden("Only who started it or staff can change it.");
}

export function changeThread(world: World, me: Person, kept: KeptThread, change: Change): void {
  checkOwn(me, kept);
  // Taking a pin off needs the staff as much as putting one on, since false is not undefined. Who
  // started the thread can still rename or close it.
  if (change.pinned !== undefined && !isStaff(kept.constellation, me))
    throw forbidden("Only the staff can pin signals.");
  if (change.title !== undefined && !change.title.trim()) throw invalid("Give it a name.");
  // Fields left out of the change keep their values. A key that is there with undefined would
  // overwrite, so callers should leave it out.
  Object.assign(kept, change);
  tellThread(world, kept);
}

export function deleteThread(world: World, me: Person, kept: KeptThread): void {
  checkOwn(me, kept);
  const { id: threadId, constellation, nebula, parent, messages } = kept;
  // Goes first, so an answer that arrives from now on finds no thread in takeAnswer and is
  // dropped.
  nebula.chat.threads.delete(threadId);
  for (const message of messages) {
    world.messages.delete(message.id);
    nebula.chat.pins.delete(message);
  }
  // Answers that were also posted in the nebula lie in its own list too. The parent message is not
  // among the thread's messages, so it stays.
  nebula.chat.messages = nebula.chat.messages.filter((message) => !messages.includes(message));
  // Without this the message would go on showing the trail, and startTrail would refuse to grow a
  // new one from it.
  if (parent) parent.thread = null;
  tellMembers(world, nebula.chat, "thread:deleted", {
    constellationId: constellation.id,
    nebulaId: nebula.id,
    threadId,
    parentMessageId: parent?.id ?? null,
  });
}

/**
 * Either way the thread counts as read up to now. After unfollowing, threadFor still counts later
 * messages that call on this person.
 */
export function followThread(
  world: World,
  me: Person,
  { followers, readAt }: KeptThread,
  isFollowing = true,
): void {
  if (isFollowing) followers.add(me);
  else followers.delete(me);
  readAt.set(me, world.clock.stamp());
}

export const readThread = (world: World, me: Person, { readAt }: KeptThread) =>
  void readAt.set(me, world.clock.stamp());

/** Wherever in the constellation it lies, if its nebula is this person's to see. */
export function threadFrom({ nebulas }: Constellation, me: Person, id: string): KeptThread {
  // Threads of chats where this person has no seat are left out before the search, so to threadIn
  // such an id looks the same as one that doesn't exist.
  const chats = nebulas.map(({ chat }) => chat).filter(({ seats }) => seats.has(me));
  return threadIn({ threads: new Map(chats.flatMap(({ threads }) => [...threads])) }, id);
}
