// What a message shows, and what may be done with it.
import type { Bridged, Message } from "../../../bridge/records/Message";
import { escapeRegExp } from "../basics/search";
import { continuesGroup } from "../basics/times";
import { listNames } from "../basics/titles";
import type { NebulaChatAdapter, VoiceNebula } from "../conversation/ChatViewProps";
import { kindOf } from "./kinds";

/** For a loaded message, in a chat that takes my messages. */
export const isEditable = (message: Message, meId: string) =>
  message.senderId === meId && !message.event && !!kindOf(message).isText;

export const canForward = (message: Message) =>
  !(message.lantern || message.event || message.buttons?.length) && !!kindOf(message).canForward;

/** Whether a message goes without a face and a name of its own. */
export const isGrouped = (previous: Message | undefined, message: Message) =>
  !message.replyTo && !previous?.event && continuesGroup(previous, message);

/** Without what the relay put in front of the person's own text. */
export const bridgedText = (body: string, { skip }: Bridged) =>
  skip > 0 && skip <= body.length ? body.slice(skip) : body;

/** The text that a row shows, and copies. */
export function shownBody(
  message: Message,
  nebula: Pick<NebulaChatAdapter, "bodyFor"> | undefined,
): string {
  const { body, bridged, deleted } = message;
  if (deleted) return "";
  return bridged ? bridgedText(body, bridged) : (nebula?.bodyFor?.(message) ?? body);
}

/** A whole constellation may have written it, or somebody from elsewhere. */
export const authorOf = ({ deleted, crosspost, bridged }: Message, senderName: string) =>
  (!deleted && crosspost?.constellationName) || bridged?.name || senderName;

export const whoReacted = (userIds: string[], meId: string, nameOf: (id: string) => string) =>
  listNames(
    userIds.map((id) => (id === meId ? "You" : nameOf(id))),
    userIds.length,
  );

const LETTER_OR_DIGIT = "[\\p{L}\\p{N}]";

/** The first voice nebula whose name stands in the body as a whole word. */
export function voiceCardFor(
  { voiceCards }: Pick<NebulaChatAdapter, "voiceCards">,
  body: string,
): VoiceNebula | undefined {
  const text = body.toLowerCase();
  return voiceCards.find((card) => {
    const name = card.name.toLowerCase();
    if (!name || !text.includes(name)) return false;
    const word = escapeRegExp(name);
    return new RegExp(`(?<!${LETTER_OR_DIGIT})${word}(?!${LETTER_OR_DIGIT})`, "u").test(text);
  });
}
