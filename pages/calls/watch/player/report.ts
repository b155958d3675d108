export const PLAYER_STATES = [
  "unstarted",
  "ended",
  "playing",
  "paused",
  "buffering",
  "cued",
] as const;

/** What the player last said of itself. Times are in seconds. */
export interface PlayerReport {
  state: (typeof PLAYER_STATES)[number];
  time: number;
  /** 0 while it is not known. */
  duration: number;
  muted: boolean;
}
