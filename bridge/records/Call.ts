import { isText } from "../checks";
import { flag, listOf, oneOf, orNull, shape, uuid, when, wholeText } from "../shape";

export const CALL_STATUSES = ["ringing", "ongoing", "ended", "missed", "declined"] as const;
export type CallStatus = (typeof CALL_STATUSES)[number];

export const CALL_MEMBER_STATES = ["joined", "ringing", "out"] as const;

export interface CallMember {
  userId: string;
  state: (typeof CALL_MEMBER_STATES)[number];
  ringingUntil: string | null;
}

/** The server's record of a call. */
export interface Call {
  id: string;
  conversationId: string;
  callerId: string;
  video: boolean;
  status: CallStatus;
  createdAt: string;
  answeredAt: string | null;
  endedAt: string | null;
  members: CallMember[];
  /** When the server will end a call in which one person is left. */
  soloEndsAt?: string | null;
  /** "alone" when it did. */
  endReason?: string | null;
}

/** The way into a media room. The host has made sure that `url` belongs to the media service. */
export interface MediaJoin {
  url: string;
  token: string;
}

export interface CallJoin extends MediaJoin {
  call: Call;
}

const MEMBERS_MAX = 50;

const timeOrNull = orNull(when<string>((value) => isText(value, 40)));

export const call = shape<Call>({
  id: uuid,
  conversationId: uuid,
  callerId: uuid,
  video: flag,
  status: oneOf(...CALL_STATUSES),
  createdAt: wholeText,
  answeredAt: timeOrNull,
  endedAt: timeOrNull,
  members: listOf(
    shape<CallMember>({
      userId: uuid,
      state: oneOf(...CALL_MEMBER_STATES),
      ringingUntil: timeOrNull,
    }),
    MEMBERS_MAX,
  ),
  soloEndsAt: timeOrNull,
  endReason: orNull(wholeText),
});

export const mediaJoin = shape<MediaJoin>({ url: wholeText, token: wholeText });

export const callJoin = shape<CallJoin>({ ...mediaJoin.fields, call });
