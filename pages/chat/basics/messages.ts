// A message as a quote, as one line, and as a change to those already loaded.
import type { Message } from "../../../bridge/records/Message";
import type { ReplyPreview } from "../../../bridge/records/ReplyPreview";
import { cut } from "../../foundation/text/cut";
import { shortBody } from "../../foundation/text/previews";
import { attachmentSummary } from "./attachments";

/** A quote holds no more of a text. */
export const QUOTE_MAX = 200;

const quotedState = ({ body, deleted }: Message) => ({ body: body.slice(0, QUOTE_MAX), deleted });

/** What a reply to this message quotes of it. */
export function preview(message: Message): ReplyPreview {
  const { id, senderId, attachments } = message;
  const [first] = attachments;
  const attachment = first
    ? { kind: first.kind, name: first.name, count: attachments.length, voice: !!first.voice }
    : null;
  return { id, senderId, ...quotedState(message), attachment };
}

export const textOf = ({ body, attachments }: Pick<Message, "body" | "attachments">): string =>
  shortBody(body) || attachmentSummary(attachments);

/** What is left of a deleted message. */
export const deletedText = ({ lantern }: Pick<Message, "lantern">): string =>
  lantern ? "A lantern message faded away." : "This message was deleted.";

/** The start of a long text. */
export const excerpt = (text: string, max: number) =>
  text.length > max ? `${cut(text, max)}…` : text;

/** Replaces the message and brings the quotes of it up to date. Nothing is added. */
export const applyUpdate = (list: readonly Message[], updated: Message): Message[] =>
  list.map((message) => {
    if (message.id === updated.id) return updated;
    if (message.replyTo?.id !== updated.id) return message;
    return { ...message, replyTo: { ...message.replyTo, ...quotedState(updated) } };
  });
