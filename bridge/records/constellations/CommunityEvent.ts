import { count, flag, id, listOf, oneOf, or, orNull, shape, text, time } from "../../shape";

export const RSVPS = ["going", "maybe", "no"] as const;
export type Rsvp = (typeof RSVPS)[number];

/** Something that a constellation has planned, as the viewer sees it. */
export interface CommunityEvent {
  id: string;
  /** Where it was announced. */
  nebulaId: string;
  /** The announcement, which carries its card. */
  messageId: string | null;
  title: string;
  description: string | null;
  startsAt: string;
  /** Null where nobody knows. */
  endsAt: string | null;
  /** Of the computer on which it was planned. */
  timeZone: string | null;
  /** Where it takes place. */
  voiceNebulaId: string | null;
  host: { displayName: string } | null;
  going: number;
  maybe: number;
  /** The viewer's own answer. */
  mine: Rsvp | null;
  /** A few of those who come. */
  faces: { id: string; displayName: string; avatarVersion: string | null }[];
  cancelledAt: string | null;
  canManage: boolean;
}

const displayName = or(text, "");

export const communityEvent = shape<CommunityEvent>({
  id,
  nebulaId: id,
  messageId: orNull(id),
  title: text,
  description: orNull(text),
  startsAt: time,
  endsAt: orNull(time),
  timeZone: orNull(id),
  voiceNebulaId: orNull(id),
  host: orNull(shape({ displayName: text })),
  going: count,
  maybe: count,
  mine: orNull(oneOf(...RSVPS)),
  faces: listOf(shape({ id, displayName, avatarVersion: orNull(id) })),
  cancelledAt: orNull(time),
  canManage: or(flag, false),
});
