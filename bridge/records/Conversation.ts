import {
  amount,
  count,
  flag,
  id,
  listOf,
  nullable,
  number,
  oneOf,
  optional,
  or,
  orNull,
  shape,
  text,
  time,
  timeOrLongAgo,
} from "../shape";
import { type Message, message } from "./Message";
import { type User, user } from "./User";

/** A chat as one of its members sees it. A nebula's chat counts as a group. */
export interface Conversation {
  id: string;
  kind: "dm" | "group";
  /** The other person of a direct chat. */
  partner: User | null;
  partnerReadAt: string | null;
  name: string | null;
  photoVersion?: string | null;
  createdBy: string | null;
  /** Everybody but the viewer. */
  members: User[];
  /** The viewer included. */
  memberCount: number;
  canMessage: boolean;

  lastMessage: Message | null;
  activityAt: string;
  unreadCount: number;
  mentionCount?: number;

  pinnedAt: string | null;
  mutedUntil: string | null;
  /** The chat stays out of the list until a newer message comes. */
  closedAt?: string | null;
  /** The viewer no longer sees the messages from before. */
  clearedAt?: string | null;
  joinedAt?: string | null;
  /** A group's place in the viewer's own order. */
  groupPosition?: number | null;
}

export const MUTE_DURATIONS = ["1h", "8h", "24h", "forever"] as const;
export type MuteDuration = (typeof MUTE_DURATIONS)[number];

export type MuteState = Pick<Conversation, "mutedUntil">;

export const conversation = shape<Conversation>({
  id,
  kind: oneOf("dm", "group"),
  partner: orNull(user),
  partnerReadAt: orNull(time),
  name: orNull(text),
  photoVersion: nullable(id),
  createdBy: orNull(id),
  members: listOf(user),
  memberCount: or(amount, 1),
  canMessage: or(flag, true),

  lastMessage: orNull(message),
  activityAt: timeOrLongAgo,
  unreadCount: count,
  mentionCount: optional(amount),

  pinnedAt: orNull(time),
  mutedUntil: orNull(time),
  closedAt: nullable(time),
  clearedAt: nullable(time),
  joinedAt: nullable(time),
  groupPosition: nullable(number),
});

export const muteState = shape<MuteState>({ mutedUntil: orNull(time) });
