/*
 * Describes a person's presence and builds the readers that check unknown data against it, with
 * `gameActivity` serving as one part of `presence`.
 */
import { isShortText, isText } from "../checks";
import { flag, oneOf, or, orNull, shape, when, wholeText } from "../shape";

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

export const gameActivity = shape<GameActivity>({
  name: when((value) => isShortText(value, 64)),
  since: when((value) => isText(value, 40)),
});

/**
 * A status that can't be read becomes "offline", and an activity whose name or start doesn't fit
 * becomes null as a whole.
 */
export const presence = shape<Presence>({
  status: or(oneOf(...PRESENCE_STATUSES), "offline"),
  statusText: orNull(wholeText),
  lastSeenAt: orNull(wholeText),
  activity: orNull(gameActivity),
  mobile: or(flag, false),
});
