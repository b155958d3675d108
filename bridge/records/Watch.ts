export const WATCH_SITES = ["youtube", "twitch", "vimeo", "dailymotion", "kick"] as const;
export type WatchSite = (typeof WATCH_SITES)[number];

/** Who may steer the video: anybody in the call, or only the one who started it. */
export const WATCH_CONTROLS = ["everyone", "starter"] as const;
export type WatchControl = (typeof WATCH_CONTROLS)[number];

/** What a viewer can ask of the player. */
export const WATCH_COMMANDS = ["play", "pause", "seek", "back", "forward"] as const;
export type WatchCommand = (typeof WATCH_COMMANDS)[number];

/** What somebody can have done last. */
export const WATCH_ACTIONS = ["start", "change", ...WATCH_COMMANDS, "control", "ended"] as const;
export type WatchAction = (typeof WATCH_ACTIONS)[number];

export const WATCH_REACTIONS = ["heart", "laugh", "wow", "fire"] as const;
export type WatchReaction = (typeof WATCH_REACTIONS)[number];

/** The video that a call is watching. */
export interface WatchState {
  callId: string;
  site: WatchSite;
  videoId: string;
  live: boolean;
  title: string;
  channel: string | null;
  durationSec: number | null;
  startedBy: string;
  control: WatchControl;
  playing: boolean;
  /** Seconds into the video, at the time `at`. */
  position: number;
  /** On the server's clock, in milliseconds since 1970. */
  at: number;
  last: { userId: string; action: WatchAction } | null;
  /** Of two states, the one with the higher number holds. */
  seq: number;
}

export interface WatchUpdate {
  callId: string;
  /** Null when the watching has ended. */
  watch: WatchState | null;
  /** The server's clock when it sent this. */
  serverNow: number;
}

/** What the server found behind a link. */
export interface WatchPreview {
  title: string;
  channel?: string | null;
  thumbnailUrl?: string | null;
}
