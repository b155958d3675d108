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
