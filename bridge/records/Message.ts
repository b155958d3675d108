import {
  count,
  flag,
  id,
  ifList,
  listOf,
  nullable,
  optional,
  optionalListOf,
  or,
  orNull,
  shape,
  text,
  time,
} from "../shape";
import { type Attachment, attachment } from "./Attachment";
import { type ChatGame, chatGame } from "./ChatGame";
import { type Thread, thread } from "./constellations/Thread";
import { type Gif, gif } from "./Gif";
import {
  type BotButton,
  botButton,
  type ChatRoll,
  chatRoll,
  type LinkPreview,
  type LiveCard,
  linkPreview,
  liveCard,
  type Poll,
  poll,
} from "./MessageCards";
import { messageBody, type ReplyPreview, replyPreview } from "./ReplyPreview";
import { eventOfMessage, type SystemEvent } from "./SystemEvent";
import { type User, user } from "./User";

export interface Message {
  id: string;
  conversationId: string;
  senderId: string;
  /** Beside a GIF, a poll, a game or a roll: a line for the places that show only text. */
  body: string;
  createdAt: string;
  editedAt: string | null;
  deleted: boolean;
  replyTo: ReplyPreview | null;
  attachments: Attachment[];
  reactions: Reaction[];
  event: SystemEvent | null;
  /** The sender's own id for the message, by which their queued copy is matched. */
  clientId?: string | null;

  /** User ids. */
  mentions?: string[];
  mentionRoles?: string[];
  mentionEveryone?: boolean;
  /** The custom emoji that the body and the reactions use. */
  emojis?: EmojiRef[];

  /** The message fades once it is read. */
  lantern?: boolean;
  lanternFadeAt?: string | null;

  gif?: Gif | null;
  poll?: Poll | null;
  game?: ChatGame | null;
  linkPreview?: LinkPreview | null;
  liveCard?: LiveCard | null;
  buttons?: BotButton[];
  roll?: ChatRoll | null;

  forwarded?: ForwardOrigin | null;
  crosspost?: Crosspost | null;
  bridged?: Bridged | null;

  /** The trail that grew from this message. */
  thread?: Thread | null;
  /** The trail that this message belongs to. */
  threadId?: string | null;
}

export interface Reaction {
  /** An emoji, or ":name:" for a custom one. */
  emoji: string;
  userIds: string[];
}

export interface EmojiRef {
  id: string;
  name: string;
}

export interface ForwardOrigin {
  /** The display name of the first author. */
  name: string;
  /** The chat or nebula that the message came from. */
  where?: string | null;
  at: string | null;
}

/** Where an announcement from a followed nebula was first posted. */
export interface Crosspost {
  constellationId: string;
  constellationName: string;
  nebulaName: string;
  authorName: string;
  inviteCode?: string | null;
}

/** The person on Discord whose message was relayed. */
export interface Bridged {
  name: string;
  avatar?: string | null;
  /** How many characters the relay put in front of the person's own text. */
  skip: number;
}

export interface MessagePage {
  /** Oldest first. */
  messages: Message[];
  hasMore: boolean;
  /** Everybody who appears on the page, former members too. */
  people: User[];
}

export type FoundMessage = Pick<
  Message,
  "id" | "conversationId" | "senderId" | "body" | "createdAt" | "threadId"
>;

export interface MessageSearchPage {
  results: FoundMessage[];
  hasMore: boolean;
  people: User[];
}

/** An option that is not valid is left out; the message is sent all the same. */
export interface SendOptions {
  lantern?: boolean;
  clientId?: string;
  /** The ids of the custom emoji in the body. */
  emojis?: string[];
  threadId?: string;
  /** Shows a reply in a trail in the nebula's own chat too. */
  alsoInNebula?: boolean;
}

export const FIREFLY_EMOJI = ["❤️", "🔥"] as const;
export type FireflyEmoji = (typeof FIREFLY_EMOJI)[number];

export const emojiRef = shape<EmojiRef>({ id, name: text });

const forwardOrigin = shape<ForwardOrigin>({ name: text, where: nullable(text), at: orNull(time) });

const crosspost = shape<Crosspost>({
  constellationId: id,
  constellationName: text,
  nebulaName: text,
  authorName: text,
  inviteCode: nullable(text),
});

export const message = shape<Message>({
  id,
  conversationId: id,
  // A message whose sender is no longer known is still worth reading.
  senderId: or(id, ""),
  body: messageBody,
  createdAt: time,
  editedAt: orNull(time),
  deleted: or(flag, false),
  replyTo: orNull(replyPreview),
  attachments: listOf(attachment),
  reactions: listOf(shape<Reaction>({ emoji: id, userIds: listOf(id) })),
  event: eventOfMessage,
  clientId: nullable(id),

  mentions: optionalListOf(id),
  mentionRoles: optionalListOf(id),
  mentionEveryone: optional(flag),
  emojis: optionalListOf(emojiRef),

  lantern: optional(flag),
  lanternFadeAt: nullable(time),

  gif: nullable(gif),
  poll: nullable(poll),
  game: nullable(chatGame),
  linkPreview: nullable(linkPreview),
  liveCard: nullable(liveCard),
  buttons: optionalListOf(botButton),
  roll: nullable(chatRoll),

  forwarded: nullable(forwardOrigin),
  crosspost: nullable(crosspost),
  bridged: nullable(shape<Bridged>({ name: text, avatar: nullable(text), skip: count })),

  thread: nullable(thread),
  threadId: nullable(id),
});

export const messagePage = shape<MessagePage>({
  messages: ifList(listOf(message)),
  hasMore: or(flag, false),
  people: listOf(user),
});

export const messageSearchPage = shape<MessageSearchPage>({
  results: ifList(
    listOf(
      shape<FoundMessage>({
        id,
        conversationId: id,
        senderId: message.fields.senderId,
        body: messageBody,
        createdAt: time,
        threadId: nullable(id),
      }),
    ),
  ),
  hasMore: or(flag, false),
  people: listOf(user),
});
