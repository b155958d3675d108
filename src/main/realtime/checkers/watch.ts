import { isBoolean, isNumberIn, isOneOf, isText, isUserId } from "../../../../bridge/checks";
import {
  WATCH_ACTIONS,
  WATCH_CONTROLS,
  WATCH_REACTIONS,
  WATCH_SITES,
  type WatchState,
} from "../../../../bridge/records/Watch";
import { defaultWatchTitle, isWatchSeconds, isWatchVideoId } from "../../../../bridge/watchSites";
import type { Checker, Checkers } from "./checker";
import { fieldsOf, textOrNull } from "./fields";

const LATEST_CLOCK_MS = 1e14;
const HIGHEST_SEQ = 1e12;
const LONGEST_TITLE = 120;

const isClock = (value: unknown) => isNumberIn(value, 0, LATEST_CLOCK_MS);

function cleanLast(value: unknown): WatchState["last"] {
  const { userId, action } = fieldsOf(value);
  return isUserId(userId) && isOneOf(action, WATCH_ACTIONS) ? { userId, action } : null;
}

function cleanWatchState(value: unknown): WatchState | null {
  const state = fieldsOf(value);
  const {
    callId,
    site = "youtube",
    videoId,
    startedBy,
    control,
    playing,
    position,
    at,
    seq,
  } = state;
  if (!isOneOf(site, WATCH_SITES) || !isWatchVideoId(site, videoId)) return null;
  if (!isUserId(callId) || !isUserId(startedBy) || !isOneOf(control, WATCH_CONTROLS)) return null;
  if (!isBoolean(playing) || !isWatchSeconds(position)) return null;
  if (!isClock(at) || !isNumberIn(seq, 0, HIGHEST_SEQ)) return null;

  const live = site === "kick" || (site === "twitch" && state.live === true);
  return {
    callId,
    site,
    videoId,
    live,
    title: textOrNull(state.title, LONGEST_TITLE) ?? defaultWatchTitle(site, live),
    channel: textOrNull(state.channel, LONGEST_TITLE),
    durationSec: isWatchSeconds(state.durationSec) ? state.durationSec : null,
    startedBy,
    control,
    playing,
    position,
    at,
    last: cleanLast(state.last),
    seq,
  };
}

const cleanWatchUpdate: Checker = ({ callId, watch: sent, serverNow }) => {
  if (!isUserId(callId) || !isClock(serverNow)) return null;
  // Only a plain null ends the watching: a broken state must not look like that.
  const watch = cleanWatchState(sent);
  if (sent !== null && watch?.callId !== callId) return null;
  return { type: "watch:updated", callId, watch, serverNow };
};

const cleanWatchReaction: Checker = ({ id, callId, userId, reaction }) =>
  isText(id, 64) && isUserId(callId) && isUserId(userId) && isOneOf(reaction, WATCH_REACTIONS)
    ? { type: "watch:reaction", id, callId, userId, reaction }
    : null;

export const watchCheckers: Checkers = {
  "watch:updated": cleanWatchUpdate,
  "watch:reaction": cleanWatchReaction,
};
