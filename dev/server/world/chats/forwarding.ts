/*
 * Lists the chats a person can forward a message to, and copies one message into several of them.
 * Both sides rest on the same rule, canMessage: it filters the list, and it is checked again for
 * each chat when the message goes out. Every chat is handled by itself, and the outcome tells
 * which took the message and which refused, with the reason.
 */
import type { ForwardOutcome, ForwardTarget } from "../../../../bridge/records/Forwarding";
import type { Message } from "../../../../bridge/records/Message";
import { constellationsOf } from "../constellations/constellation";
import { type Person, personById } from "../people";
import { forbidden, invalid, Refusal } from "../refusal";
import type { World } from "../world";
import { copyUpload, uploadFor } from "./attachments";
import {
  type Chat,
  canMessage,
  chatFor,
  chatOf,
  chatsOf,
  checkCanMessage,
  partnerIn,
  titleOf,
} from "./chat";
import { newestFirst } from "./list";
import { post, say } from "./sending";
import { checkedBody } from "./text";

function targetOf(chat: Chat, me: Person): ForwardTarget {
  const place = { conversationId: chat.id, title: titleOf(chat, me) };
  const partner = partnerIn(chat, me);
  if (!partner) return { ...place, kind: "group", subtitle: `${chat.seats.size} members` };
  const { id, username, avatarVersion } = partner;
  return { ...place, kind: "dm", subtitle: `@${username}`, userId: id, avatarVersion };
}

/**
 * Pairs of chat and target, ready for a Map. The chat serves for sorting and checking, the target
 * is what the app is given.
 */
const nebulasFor = (world: World, me: Person): [Chat, ForwardTarget][] =>
  constellationsOf(world, me).flatMap(({ id, name, color, iconVersion, nebulas }) => {
    const look = {
      kind: "nebula" as const,
      subtitle: name,
      constellationId: id,
      color,
      iconVersion,
    };
    return nebulas
      .filter(({ kind }) => kind === "text" || kind === "announcement")
      .map(({ chat, name: title }) => [chat, { ...look, conversationId: chat.id, title }]);
  });

/** Those in which the person may write. */
export function forwardTargets(world: World, me: Person): ForwardTarget[] {
  const nebulas = new Map(nebulasFor(world, me));
  // chatsOf leaves out the chats of nebulas, so joining the two lists names no chat twice. Sorting
  // works on chats, which is why they become targets only at the end.
  return newestFirst([...chatsOf(world, me), ...nebulas.keys()])
    .filter((chat) => canMessage(chat, me))
    .map((chat) => nebulas.get(chat) ?? targetOf(chat, me));
}

/** What was forwarded before keeps its first origin. */
function forwardTo(world: World, me: Person, message: Message, chat: Chat): void {
  // Comes before the copying, so that a chat closed to the person leaves no stray copies in
  // world.uploads.
  checkCanMessage(chat, me);
  const { body, emojis, gif, linkPreview, senderId, createdAt } = message;
  const from = chatOf(world, message);
  const origin = { name: personById(world, senderId).displayName, where: from.name, at: createdAt };
  // uploadFor finds a file only in the chat it belongs to, so the new message needs uploads of its
  // own. Erasing the first message then leaves them alone.
  const attachments = message.attachments.map(({ id }) =>
    copyUpload(world, uploadFor(world, me, from, id), chat),
  );
  post(world, me, chat, {
    body,
    emojis,
    gif,
    linkPreview,
    attachments,
    forwarded: message.forwarded ?? origin,
  });
}

/** The note follows as a message of its own. A chat that refuses costs only itself. */
export function forward(world: World, me: Person, message: Message, chatIds: string[], given = "") {
  const { deleted, lantern, poll, game, event } = message;
  if (deleted || lantern || poll || game || event) throw invalid("That can't be forwarded.");
  if (chatOf(world, message).nebula?.mayForward() === false)
    throw forbidden("What's said there stays there.");
  // Checked ahead of the loop: a note that is refused stops everything before any chat has got the
  // message.
  const note = checkedBody(given, true);
  const outcome: ForwardOutcome = { sent: [], failed: [] };
  // The Set serves an id that was given twice only once.
  for (const conversationId of new Set(chatIds)) {
    try {
      const chat = chatFor(world, me, conversationId);
      forwardTo(world, me, message, chat);
      if (note) say(world, me, chat, note);
      outcome.sent.push({ conversationId });
    } catch (error) {
      // Only a Refusal becomes a failed entry. Any other error ends the loop, and the chats before
      // it keep what they got.
      if (!(error instanceof Refusal)) throw error;
      outcome.failed.push({ conversationId, reason: error.message });
    }
  }
  return outcome;
}
