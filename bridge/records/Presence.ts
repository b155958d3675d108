export const PRESENCE_STATUSES = ["online", "away", "dnd", "offline"] as const;
export type PresenceStatus = (typeof PRESENCE_STATUSES)[number];

/** The game that somebody is playing. */
export interface GameActivity {
  name: string;
  since: string;
}

export interface Presence {
  status: PresenceStatus;
  statusText: string | null;
  lastSeenAt: string | null;
  activity: GameActivity | null;
  mobile: boolean;
}
