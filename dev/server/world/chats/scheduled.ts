import { randomUUID } from "node:crypto";
import type { Message } from "../../../../bridge/records/Message";
import type { ScheduledMessage } from "../../../../bridge/records/ScheduledMessage";
import { iso } from "../clock";
import type { Person } from "../people";
import { perWorld } from "../perWorld";
import { invalid, notFound, Refusal } from "../refusal";
import { push } from "../sessions";
import type { World } from "../world";
import { type Chat, checkCanMessage } from "./chat";
import { say } from "./sending";
import { checkedBody } from "./text";

interface Scheduled extends ScheduledMessage {
  sender: Person;
  chat: Chat;
  replyTo?: Message;
  callOff?(): void;
}

const scheduled = perWorld(() => new Map<string, Scheduled>());

const recordOf = ({ id, body, sendAt, failed, chat }: Scheduled) => ({
  id,
  conversationId: chat.id,
  body,
  sendAt,
  failed,
});

/** Soonest first; of all the person's chats, unless one is named. */
export const scheduledOf = (world: World, me: Person, only?: Chat): ScheduledMessage[] =>
  [...scheduled(world).values()]
    .filter(({ sender, chat }) => sender === me && chat === (only ?? chat))
    .map(recordOf)
    .sort((one, other) => one.sendAt.localeCompare(other.sendAt));

export function scheduledFor(world: World, me: Person, chat: Chat, id: string): Scheduled {
  const found = scheduled(world).get(id.toLowerCase());
  if (found?.sender !== me || found.chat !== chat)
    throw notFound("That message isn't waiting anymore.");
  return found;
}

const tell = (world: World, { sender, chat }: Scheduled) =>
  push(world, sender, "scheduled:changed", { conversationId: chat.id });

export function unschedule(world: World, waiting: Scheduled): void {
  waiting.callOff?.();
  scheduled(world).delete(waiting.id);
  tell(world, waiting);
}

export function sendScheduled(world: World, waiting: Scheduled): Message {
  const { sender, chat, body, replyTo } = waiting;
  const message = say(world, sender, chat, body, { replyTo });
  unschedule(world, waiting);
  return message;
}

/** One that cannot go out stays in the list, with the reason. */
function sendWhenDue(world: World, waiting: Scheduled): void {
  try {
    sendScheduled(world, waiting);
  } catch (error) {
    if (!(error instanceof Refusal)) throw error;
    waiting.failed = error.message;
    tell(world, waiting);
  }
}

/** A new time gives one that has failed another try. */
export function reschedule(
  world: World,
  waiting: Scheduled,
  { body = waiting.body, sendAt }: { body?: string; sendAt?: string },
): ScheduledMessage {
  if (sendAt !== undefined && !(Date.parse(sendAt) > Date.now())) {
    throw invalid("Pick a time in the future.");
  }
  waiting.body = checkedBody(body);
  if (sendAt) {
    waiting.callOff?.();
    waiting.sendAt = iso(Date.parse(sendAt));
    waiting.failed = null;
    waiting.callOff = world.clock.at(sendAt, () => sendWhenDue(world, waiting));
  }
  scheduled(world).set(waiting.id, waiting);
  tell(world, waiting);
  return recordOf(waiting);
}

export function schedule(
  world: World,
  me: Person,
  chat: Chat,
  body: string,
  sendAt: string,
  replyTo?: Message,
): ScheduledMessage {
  checkCanMessage(chat, me);
  const waiting = { id: randomUUID(), body, sendAt, failed: null, sender: me, chat, replyTo };
  return reschedule(world, waiting, { sendAt });
}
