import { isOneOf, isShortText, isText, isTextLike, isUserId } from "../../../bridge/checks";
import type { watch } from "../../../bridge/groups/watch";
import { percentEncode } from "../../../bridge/percentEncode";
import { REFUSED } from "../../../bridge/records/ApiResult";
import { WATCH_COMMANDS, WATCH_CONTROLS, WATCH_REACTIONS } from "../../../bridge/records/Watch";
import { isWatchSeconds } from "../../../bridge/watchSites";
import type { Method } from "../server/http";
import { request } from "../server/request";
import { watchPlayerUrl } from "../windows/watchView";
import type { HostSide } from "./frame";

/** Tells the server which set of video sites this app can play. */
const SITES = "?sites=2";
const LINK_MAX = 500;
const TITLE_MAX = 300;
const VIDEO_ID = /^[\w:-]{4,40}$/;

const inCall = (callId: unknown, method: Method, rest: string, body?: object) =>
  isUserId(callId) ? request(method, `/calls/${callId}/watch${rest}`, body) : REFUSED;

export const watchHandlers: HostSide<typeof watch> = {
  playerUrl: () => watchPlayerUrl,
  get: (callId) => inCall(callId, "GET", SITES),
  preview: (link) =>
    isShortText(link, LINK_MAX)
      ? request("GET", `/calls/watch/preview${SITES}&link=${percentEncode(link)}`)
      : REFUSED,
  start: (callId, link, control) =>
    isShortText(link, LINK_MAX) && (control === undefined || isOneOf(control, WATCH_CONTROLS))
      ? inCall(callId, "POST", SITES, { link, control })
      : REFUSED,
  control: (callId, action, to) =>
    isOneOf(action, WATCH_COMMANDS) && (to === undefined || isWatchSeconds(to))
      ? inCall(callId, "POST", `/control${SITES}`, { action, to })
      : REFUSED,
  settings: (callId, control) =>
    isOneOf(control, WATCH_CONTROLS)
      ? inCall(callId, "POST", `/settings${SITES}`, { control })
      : REFUSED,
  report: (callId, videoId, durationSec, title) =>
    isTextLike(videoId, VIDEO_ID) &&
    isWatchSeconds(durationSec) &&
    (title === undefined || isText(title, TITLE_MAX))
      ? inCall(callId, "POST", "/report", { videoId, durationSec, title })
      : REFUSED,
  react: (callId, reaction) =>
    isOneOf(reaction, WATCH_REACTIONS) ? inCall(callId, "POST", "/react", { reaction }) : REFUSED,
  stop: (callId) => inCall(callId, "DELETE", SITES),
};
