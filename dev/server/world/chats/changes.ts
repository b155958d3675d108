// What happens to a message after it is sent.
import type { ChatPin } from "../../../../bridge/records/ChatPin";
import type { Message } from "../../../../bridge/records/Message";
import { reactionFor } from "../constellations/emoji";
import { type Person, personById } from "../people";
import { forbidden, invalid } from "../refusal";
import { pushToAll } from "../sessions";
import type { World } from "../world";
import {
  type Chat,
  canPin,
  chatOf,
  chatToActIn,
  checkCanMessage,
  everythingIn,
  isShown,
  seatOf,
  tellMembers,
} from "./chat";
import { linkPreviewOf } from "./previews";
import { checkedBody, mentionsIn, quoteOf } from "./text";

const PINS_MAX = 50;

/** Tells the members of the message as it now is. While it is held back, its sender alone. */
export function updated(world: World, message: Message): Message {
  const chat = chatOf(world, message);
  const isHeld = chat.held.includes(message);
  const people = isHeld ? [personById(world, message.senderId)] : chat.seats.keys();
  pushToAll(world, people, "message:updated", { message });
  return message;
}

/** Apps mend the quotes that they hold by themselves; these are for pages yet to be loaded. */
function rewrite(world: World, message: Message, changes: Partial<Message>): Message {
  Object.assign(message, changes);
  for (const other of everythingIn(chatOf(world, message))) {
    if (other.replyTo?.id === message.id) other.replyTo = quoteOf(message);
  }
  return updated(world, message);
}

export function checkOwn(me: Person, { senderId, event }: Message): void {
  if (senderId !== me.id || event) throw forbidden("That isn't your message.");
}

export function edit(world: World, me: Person, message: Message, text: string): Message {
  checkOwn(me, message);
  const chat = chatToActIn(world, me, message);
  if (message.gif || message.poll || message.game) throw invalid("That message can't be edited.");
  const body = checkedBody(text, message.attachments.length > 0);
  // A preview that was taken off stays off, as long as the link is the same.
  const preview = message.lantern ? null : linkPreviewOf(body);
  const isSameLink = preview?.url === linkPreviewOf(message.body)?.url;
  const changes = {
    body,
    editedAt: world.clock.stamp(),
    ...mentionsIn(chat, me, body),
    linkPreview: isSameLink ? message.linkPreview : preview,
  };
  if (!chat.held.includes(message) && chat.nebula?.screen(me, changes))
    throw forbidden("A moderator has to look at that first. Send it as a new message.");
  chat.nebula?.onEdit(me);
  return rewrite(world, message, changes);
}

function pinsChanged(world: World, chat: Chat): void {
  tellMembers(world, chat, "pins:changed", { conversationId: chat.id });
}

/** Leaves the message's place in the chat and its reactions, and nothing of what it held. */
export function erase(world: World, message: Message): Message {
  if (message.deleted) return message;
  for (const { id } of message.attachments) world.uploads.delete(id);
  const chat = chatOf(world, message);
  if (chat.pins.delete(message)) pinsChanged(world, chat);
  return rewrite(world, message, {
    deleted: true,
    body: "",
    attachments: [],
    mentions: [],
    mentionRoles: [],
    mentionEveryone: false,
    gif: null,
    poll: null,
    game: null,
    linkPreview: null,
    forwarded: null,
    buttons: [],
  });
}

/** In a nebula, those who keep it in order may delete what others wrote. */
export function deleteMessage(world: World, me: Person, message: Message): Message {
  const { nebula } = chatOf(world, message);
  if (!nebula?.mayDelete(me, message)) checkOwn(me, message);
  if (!message.deleted) nebula?.onDelete(me, message);
  return erase(world, message);
}

export function removePreview(world: World, me: Person, message: Message): Message {
  checkOwn(me, message);
  message.linkPreview = null;
  return updated(world, message);
}

/** System lines and deleted messages take reactions too. */
export function react(world: World, me: Person, message: Message, picked: string, on = true) {
  const chat = chatOf(world, message);
  checkCanMessage(chat, me);
  const emoji = reactionFor(world, me, chat, message, picked);
  const known = message.reactions.find((each) => each.emoji === emoji);
  const reaction = known ?? { emoji, userIds: [] };
  if (reaction.userIds.includes(me.id) === on) return message;

  if (!known) message.reactions.push(reaction);
  reaction.userIds = on
    ? [...reaction.userIds, me.id]
    : reaction.userIds.filter((id) => id !== me.id);
  message.reactions = message.reactions.filter(({ userIds }) => userIds.length > 0);
  return updated(world, message);
}

/** The newest pin first. */
export const pinsFor = (chat: Chat, me: Person): ChatPin[] =>
  [...chat.pins]
    .filter(([message]) => isShown(seatOf(chat, me), message))
    .map(([message, by]) => ({ message, pinnedBy: by.id }))
    .reverse();

export function pinMessage(world: World, me: Person, message: Message, pinned = true): ChatPin[] {
  const chat = chatToActIn(world, me, message);
  if (!canPin(chat, me)) throw forbidden("Only moderators can pin messages here.");
  if (pinned && chat.pins.size >= PINS_MAX) throw invalid(`A chat can have ${PINS_MAX} pins.`);
  if (pinned) chat.pins.set(message, me);
  else chat.pins.delete(message);
  pinsChanged(world, chat);
  return pinsFor(chat, me);
}
