/*
 * Turns what a page asks about watching a video in a call into requests to the server. Operations
 * check their own arguments first; those about a certain call then go through `inCall`, which
 * checks the id and adds the path. `readAs` or `done` handles the answer, and a bad argument gives
 * `REFUSED` without a request.
 */
import { readAs } from "../../../bridge/answers";
import { isOneOf, isShortText, isText, isTextLike, isUserId } from "../../../bridge/checks";
import type { watch } from "../../../bridge/groups/watch";
import { percentEncode } from "../../../bridge/percentEncode";
import { REFUSED } from "../../../bridge/records/ApiResult";
import {
  WATCH_COMMANDS,
  WATCH_CONTROLS,
  WATCH_REACTIONS,
  watchPreview,
  watchStart,
  watchStop,
  watchUpdate,
} from "../../../bridge/records/Watch";
import { isWatchSeconds, WATCH_LINK_MAX, WATCH_TITLE_MAX } from "../../../bridge/watchSites";
import { done } from "../server/answers";
import type { Method } from "../server/http";
import { request } from "../server/request";
import { watchPlayerUrl } from "../windows/watchView";
import type { HostSide } from "./frame";

/** Tells the server which set of video sites this app can play. */
const SITES = "?sites=2";
/**
 * `SITES` already opens the query, so anything added after this must start with `&`.
 */
const PREVIEW = `/calls/watch/preview${SITES}`;
const VIDEO_ID = /^[\w:-]{4,40}$/;

/**
 * A bad id resolves to `REFUSED` in place of a reply, so callers can pass the result straight to
 * `readAs` or `done`. The id goes into the path unencoded, which is why it has to pass `isUserId`
 * first.
 */
const inCall = async (callId: unknown, method: Method, rest: string, body?: object) =>
  isUserId(callId) ? request(method, `/calls/${callId}/watch${rest}`, body) : REFUSED;

export const watchHandlers: HostSide<typeof watch> = {
  playerUrl: () => watchPlayerUrl,
  get: (callId) => readAs(watchUpdate, inCall(callId, "GET", SITES)),
  preview: (link) =>
    isShortText(link, WATCH_LINK_MAX)
      ? readAs(watchPreview, request("GET", `${PREVIEW}&link=${percentEncode(link)}`))
      : REFUSED,
  // `control` may be left out, but `null` does not count as that: only `undefined` skips the
  // check.
  start: (callId, link, control) =>
    isShortText(link, WATCH_LINK_MAX) && (control === undefined || isOneOf(control, WATCH_CONTROLS))
      ? readAs(watchStart, inCall(callId, "POST", SITES, { link, control }))
      : REFUSED,
  control: (callId, action, to) =>
    isOneOf(action, WATCH_COMMANDS) && (to === undefined || isWatchSeconds(to))
      ? readAs(watchUpdate, inCall(callId, "POST", `/control${SITES}`, { action, to }))
      : REFUSED,
  settings: (callId, control) =>
    isOneOf(control, WATCH_CONTROLS)
      ? readAs(watchUpdate, inCall(callId, "POST", `/settings${SITES}`, { control }))
      : REFUSED,
  // Unlike `to` in `control`, the duration is required. Only the title may be left out.
  report: (callId, videoId, durationSec, title) =>
    isTextLike(videoId, VIDEO_ID) &&
    isWatchSeconds(durationSec) &&
    (title === undefined || isText(title, WATCH_TITLE_MAX))
      ? done(inCall(callId, "POST", "/report", { videoId, durationSec, title }))
      : REFUSED,
  react: (callId, reaction) =>
    isOneOf(reaction, WATCH_REACTIONS)
      ? done(inCall(callId, "POST", "/react", { reaction }))
      : REFUSED,
  stop: (callId) => readAs(watchStop, inCall(callId, "DELETE", SITES)),
};
