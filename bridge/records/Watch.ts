import { isNumberIn } from "../checks";
import {
  flag,
  nullable,
  nullOr,
  oneOf,
  or,
  orNull,
  type Reader,
  shape,
  text,
  textUpTo,
  UNFIT,
  uuid,
  when,
  wholeText,
} from "../shape";
import {
  defaultWatchTitle,
  isWatchSeconds,
  isWatchVideoId,
  WATCH_SITES,
  type WatchSite,
} from "../watchSites";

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

const numberUpTo = (most: number) => when<number>((value) => isNumberIn(value, 0, most));

const clock = numberUpTo(1e14);
const seconds = when<number>(isWatchSeconds);
const name = orNull(textUpTo(120));

/** The title may be missing, and some sites decide themselves what is live. */
const sentState = shape<Omit<WatchState, "title"> & { title: string | null }>({
  callId: uuid,
  site: (value = "youtube") => oneOf(...WATCH_SITES)(value),
  videoId: wholeText,
  live: or(flag, false),
  title: name,
  channel: name,
  durationSec: orNull(seconds),
  startedBy: uuid,
  control: oneOf(...WATCH_CONTROLS),
  playing: flag,
  position: seconds,
  at: clock,
  last: orNull(shape({ userId: uuid, action: oneOf(...WATCH_ACTIONS) })),
  seq: numberUpTo(1e12),
});

const watchState: Reader<WatchState> = (value) => {
  const state = sentState(value);
  if (state === UNFIT || !isWatchVideoId(state.site, state.videoId)) return UNFIT;
  const live = state.site === "kick" || (state.site === "twitch" && state.live);
  return { ...state, live, title: state.title ?? defaultWatchTitle(state.site, live) };
};

const sentUpdate = shape<WatchUpdate>({
  callId: uuid,
  watch: nullOr(watchState),
  serverNow: clock,
});

/** The state of another call is no update of this one. */
export const watchUpdate: Reader<WatchUpdate> = (value) => {
  const update = sentUpdate(value);
  return update !== UNFIT && update.watch && update.watch.callId !== update.callId ? UNFIT : update;
};

export const watchPreview = shape<WatchPreview>({
  title: or(text, ""),
  channel: nullable(text),
  thumbnailUrl: nullable(text),
});
