import { isRecord, isText } from "../checks";
import {
  flag,
  listOf,
  oneOf,
  orNull,
  type Reader,
  shape,
  uuid,
  when,
  wholeListOf,
  wholeText,
} from "../shape";

export const CALL_STATUSES = ["ringing", "ongoing", "ended", "missed", "declined"] as const;
export type CallStatus = (typeof CALL_STATUSES)[number];

export const CALL_MEMBER_STATES = ["joined", "ringing", "out"] as const;

export interface CallMember {
  userId: string;
  state: (typeof CALL_MEMBER_STATES)[number];
  ringingUntil: string | null;
}

/** A record that names so many may leave others out. */
export const CALL_MEMBERS_MAX = 50;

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

const timeOrNull = orNull(when<string>((value) => isText(value, 40)));

export const callMember = shape<CallMember>({
  userId: uuid,
  state: oneOf(...CALL_MEMBER_STATES),
  ringingUntil: timeOrNull,
});

export const call = shape<Call>({
  id: uuid,
  conversationId: uuid,
  callerId: uuid,
  video: flag,
  status: oneOf(...CALL_STATUSES),
  createdAt: wholeText,
  answeredAt: timeOrNull,
  endedAt: timeOrNull,
  members: listOf(callMember),
  soloEndsAt: timeOrNull,
  endReason: orNull(wholeText),
});

/** An entry of the list of active calls is a call, or holds it. */
const activeCall: Reader<Call> = (entry) => call(isRecord(entry) ? (entry.call ?? entry) : entry);

/** A call that is missing here counts as over, so one that can't be read spoils the list. */
export const activeCalls = wholeListOf(activeCall);

export const mediaJoin = shape<MediaJoin>({ url: wholeText, token: wholeText });

export const callJoin = shape<CallJoin>({ ...mediaJoin.fields, call });
