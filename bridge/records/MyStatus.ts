import { flag, nullable, oneOf, optional, orNull, shape, text, time } from "../shape";
import { type GameActivity, gameActivity } from "./Presence";

/** The statuses that one may choose. Others see "invisible" as offline. */
export const OWN_STATUSES = ["online", "away", "dnd", "invisible"] as const;
export type OwnStatus = (typeof OWN_STATUSES)[number];

export const STATUS_CLEAR_AFTER = ["30m", "1h", "4h", "today", "week", "never"] as const;
export type StatusClearAfter = (typeof STATUS_CLEAR_AFTER)[number];

export interface MyStatus {
  status: OwnStatus;
  statusText: string | null;
  statusTextEndsAt?: string | null;
  activity?: GameActivity | null;
  activityFromSteam?: boolean;
}

export interface StatusChanges {
  status?: OwnStatus;
  statusText?: string | null;
  statusClearAfter?: StatusClearAfter;
  /** Tells the server when "today" and "week" end. */
  timeZone?: string;
}

/** For a game that is played on another of one's devices. */
export interface ActivitySharingChange {
  share?: boolean;
  /** The name of a game that is never to be shown. */
  hide?: string;
}

export const myStatus = shape<MyStatus>({
  status: oneOf(...OWN_STATUSES),
  statusText: orNull(text),
  statusTextEndsAt: nullable(time),
  activity: nullable(gameActivity),
  activityFromSteam: optional(flag),
});
