// The buttons that bots put under their messages.
import type { Message } from "../../../../../bridge/records/Message";
import type { BotButton } from "../../../../../bridge/records/MessageCards";
import { messageFor } from "../../chats/chat";
import { post } from "../../chats/sending";
import type { Person } from "../../people";
import { perWorld } from "../../perWorld";
import { isOnline } from "../../presence";
import { notFound } from "../../refusal";
import type { World } from "../../world";
import type { Constellation, KeptNebula } from "../constellation";

/** What the bot does then. It may answer the presser alone. */
export type OnPress = (presser: Person, buttonId: string) => string | undefined;

/**
 * The key is the message object itself, not its id. A handler is found only through the same
 * object that `post` returned, and its entry does not keep a dropped message in memory.
 */
const presses = perWorld(() => new WeakMap<Message, OnPress>());

export function postWithButtons(
  world: World,
  bot: Person,
  { chat }: KeptNebula,
  content: { body: string; buttons: BotButton[] },
  onPress: OnPress = () => undefined,
): Message {
  const message = post(world, bot, chat, content);
  presses(world).set(message, onPress);
  return message;
}

/** Whether the bot still belongs here, and its server is there. */
export const isListening = (world: World, { members }: Constellation, bot: Person): boolean =>
  members.has(bot) && (bot.bot === "tool" || isOnline(world, bot));

export function pressButton(
  world: World,
  me: Person,
  constellation: Constellation,
  { messageId, buttonId }: { messageId: string; buttonId: string },
): { delivered: boolean; message?: string } {
  const message = messageFor(world, me, messageId);
  const bot = world.people.get(message.senderId);
  // `messageFor` is asked with the person alone, not with the constellation. The message must
  // therefore also lie in the chat of one of these nebulas, or a button from elsewhere could be
  // pressed through this one.
  const isHere = constellation.nebulas.some(({ chat }) => chat.id === message.conversationId);
  if (!isHere || !message.buttons?.some(({ id }) => id === buttonId))
    throw notFound("That button isn't there anymore.");
  // A bot that has left or is offline is no error: the press counts as not delivered, and its
  // handler does not run.
  if (!bot || !isListening(world, constellation, bot)) return { delivered: false };
  // With no handler, or one that answers nothing, the press still counts as delivered and
  // `message` is undefined.
  return { delivered: true, message: presses(world).get(message)?.(me, buttonId) };
}
