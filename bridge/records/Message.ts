import type { Attachment } from "./Attachment";
import type { ChatGame } from "./ChatGame";
import type { Gif } from "./Gif";
import type { BotButton, LinkPreview, LiveCard, Poll } from "./MessageCards";
import type { SystemEvent } from "./SystemEvent";
import type { Thread } from "./Thread";
import type { User } from "./User";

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
  /** Meant to be a `ChatRoll`; whoever draws it checks that. */
  roll?: unknown;

  forwarded?: ForwardOrigin | null;
  crosspost?: Crosspost | null;
  bridged?: Bridged | null;

  /** The trail that grew from this message. */
  thread?: Thread | null;
  /** The trail that this message belongs to. */
  threadId?: string | null;
}

/** What a reply quotes of the message that it answers. */
export interface ReplyPreview {
  id: string;
  senderId: string;
  body: string;
  deleted: boolean;
  attachment?: QuotedAttachment | null;
}

/** The first attachment of a quoted message. */
export interface QuotedAttachment extends Pick<Attachment, "kind" | "name"> {
  /** How many the message has in all. */
  count: number;
  voice?: boolean;
  video?: boolean;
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
  at: string;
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
  "id" | "conversationId" | "senderId" | "body" | "createdAt"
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
