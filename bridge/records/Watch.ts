import { isNumberIn } from "../checks";
import {
  flag,
  nullable,
  nullOr,
  oneOf,
  optional,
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

export interface WatchStart extends WatchUpdate {
  /** Somebody in the call has an app that can't show this video. */
  someoneNeedsUpdate?: boolean;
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

/** The state of another call is no update of this one. */
const ofOneCall =
  <Update extends WatchUpdate>(read: Reader<Update>): Reader<Update> =>
  (value) => {
    const update = read(value);
    if (update === UNFIT || !update.watch) return update;
    return update.watch.callId === update.callId ? update : UNFIT;
  };

const updateFields = { callId: uuid, watch: nullOr(watchState), serverNow: clock };

export const watchUpdate = ofOneCall(shape<WatchUpdate>(updateFields));

export const watchStart = ofOneCall(
  shape<WatchStart>({ ...updateFields, someoneNeedsUpdate: optional(flag) }),
);

/** The answer to stopping, which may come without a state. */
export const watchStop = ofOneCall(
  shape<WatchUpdate>({ ...updateFields, watch: (value = null) => updateFields.watch(value) }),
);

export const watchPreview = shape<WatchPreview>({
  title: or(text, ""),
  channel: nullable(text),
  thumbnailUrl: nullable(wholeText),
});
