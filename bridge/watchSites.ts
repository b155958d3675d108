import { isNumberIn, isOneOf, isTextLike } from "./checks";

export const WATCH_SITES = ["youtube", "twitch", "vimeo", "dailymotion", "kick"] as const;
export type WatchSite = (typeof WATCH_SITES)[number];

export const WATCH_LINK_MAX = 500;
export const WATCH_TITLE_MAX = 300;
const VIDEO_MAX_SEC = 48 * 3600;

export const WATCH_SITE_NAMES: Record<WatchSite, string> = {
  youtube: "YouTube",
  twitch: "Twitch",
  vimeo: "Vimeo",
  dailymotion: "Dailymotion",
  kick: "Kick",
};

/** "c:" names a channel; on Twitch, "v" names a past broadcast. */
const VIDEO_IDS: Record<WatchSite, RegExp> = {
  youtube: /^[\w-]{11}$/,
  twitch: /^(?:v\d{5,14}|c:\w{3,25})$/,
  vimeo: /^\d{5,12}(?::[0-9a-f]{6,20})?$/,
  dailymotion: /^x[a-z0-9]{4,12}$/i,
  kick: /^c:[a-z0-9_-]{2,40}$/,
};

export const isWatchVideoId = (site: unknown, id: unknown): id is string =>
  isOneOf(site, WATCH_SITES) && isTextLike(id, VIDEO_IDS[site]);

/** A place in a video, or a video's length. */
export const isWatchSeconds = (value: unknown): value is number =>
  isNumberIn(value, 0, VIDEO_MAX_SEC);

export function defaultWatchTitle(site: WatchSite, live: boolean): string {
  const isStream = site === "kick" || (site === "twitch" && live);
  return `${WATCH_SITE_NAMES[site]} ${isStream ? "stream" : "video"}`;
}
