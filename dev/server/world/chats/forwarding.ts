import type { ForwardOutcome, ForwardTarget } from "../../../../bridge/records/Forwarding";
import type { Message } from "../../../../bridge/records/Message";
import { type Constellation, constellationsOf } from "../constellations/constellation";
import { type Person, personById } from "../people";
import { invalid, Refusal } from "../refusal";
import type { World } from "../world";
import { copyUpload, uploadFor } from "./attachments";
import {
  type Chat,
  canMessage,
  chatFor,
  chatOf,
  checkCanMessage,
  partnerIn,
  titleOf,
} from "./chat";
import { recentChatsOf } from "./list";
import { post, say } from "./sending";
import { checkedBody } from "./text";

function targetOf(chat: Chat, me: Person): ForwardTarget {
  const place = { conversationId: chat.id, title: titleOf(chat, me) };
  const partner = partnerIn(chat, me);
  if (!partner) return { ...place, kind: "group", subtitle: `${chat.seats.size} members` };
  const { id, username, avatarVersion } = partner;
  return { ...place, kind: "dm", subtitle: `@${username}`, userId: id, avatarVersion };
}

const nebulasIn = (constellation: Constellation, me: Person): ForwardTarget[] =>
  constellation.nebulas
    .filter(({ chat }) => canMessage(chat, me))
    .map(({ name, chat }) => ({
      conversationId: chat.id,
      title: name,
      subtitle: constellation.name,
      kind: "nebula",
      constellationId: constellation.id,
      color: constellation.color,
      iconVersion: constellation.iconVersion,
    }));

export const forwardTargets = (world: World, me: Person): ForwardTarget[] => [
  ...recentChatsOf(world, me)
    .filter((chat) => canMessage(chat, me))
    .map((chat) => targetOf(chat, me)),
  ...constellationsOf(world, me).flatMap((constellation) => nebulasIn(constellation, me)),
];

/** What was forwarded before keeps its first origin. */
function forwardTo(world: World, me: Person, message: Message, chat: Chat): void {
  checkCanMessage(chat, me);
  const { body, gif, linkPreview, senderId, createdAt } = message;
  const from = chatOf(world, message);
  const origin = { name: personById(world, senderId).displayName, where: from.name, at: createdAt };
  const attachments = message.attachments.map(({ id }) =>
    copyUpload(world, uploadFor(world, me, from, id), chat),
  );
  post(world, me, chat, {
    body,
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
  const note = checkedBody(given, true);
  const outcome: ForwardOutcome = { sent: [], failed: [] };
  for (const conversationId of new Set(chatIds)) {
    try {
      const chat = chatFor(world, me, conversationId);
      forwardTo(world, me, message, chat);
      if (note) say(world, me, chat, note);
      outcome.sent.push({ conversationId });
    } catch (error) {
      if (!(error instanceof Refusal)) throw error;
      outcome.failed.push({ conversationId, reason: error.message });
    }
  }
  return outcome;
}
