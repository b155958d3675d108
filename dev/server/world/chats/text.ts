// What the server reads out of a message's words.
import type { Message } from "../../../../bridge/records/Message";
import type { ReplyPreview } from "../../../../bridge/records/ReplyPreview";
import type { Person } from "../people";
import { invalid } from "../refusal";
import type { Chat } from "./chat";

const MESSAGE_MAX = 4000;
const QUOTE_MAX = 200;
const MENTION = /(?<![\w@.])@([a-z0-9](?:[\w.]*[a-z0-9])?)/gi;

export function checkedBody(given: string, mayBeEmpty = false): string {
  const body = given.trim();
  if (body === "" && !mayBeEmpty) throw invalid("Type a message first.");
  if (body.length > MESSAGE_MAX) throw invalid(`Messages can be up to ${MESSAGE_MAX} characters.`);
  return body;
}

/** The ids of the members who are named. Nobody is mentioned in a direct chat. */
function peopleNamedIn({ kind, seats }: Chat, body: string): string[] {
  const names = [...body.toLowerCase().matchAll(MENTION)].map(([, name]) => name);
  if (kind !== "group" || names.length === 0) return [];
  return [...seats.keys()]
    .filter(({ username }) => names.includes(username.toLowerCase()))
    .map(({ id }) => id);
}

export const mentionsIn = (
  chat: Chat,
  sender: Person,
  body: string,
): Pick<Message, "mentions" | "mentionEveryone" | "mentionRoles"> => ({
  mentions: peopleNamedIn(chat, body),
  ...chat.nebula?.callsIn(sender, body),
});

export function quoteOf({ id, senderId, body, deleted, attachments }: Message): ReplyPreview {
  const [first] = attachments;
  const attachment = first && {
    kind: first.kind,
    name: first.name,
    count: attachments.length,
    voice: !!first.voice,
    video: !!first.video,
  };
  return { id, senderId, body: body.slice(0, QUOTE_MAX), deleted, attachment: attachment ?? null };
}
