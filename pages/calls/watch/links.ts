// Reads a pasted link, to know at once which site and video it means. The server has the last word.
import { isWatchVideoId, WATCH_LINK_MAX, type WatchSite } from "../../../bridge/watchSites";

/**
 * For a channel `videoId` holds `c:` and the name in lower case, and `live` is true.
 */
export interface WatchLink {
  site: WatchSite;
  videoId: string;
  live: boolean;
}

interface Parts {
  path: string[];
  /** Empty for what the address does not say. */
  query: (key: string) => string;
}

/**
 * The groups are host with port, path, and query without its question mark. The scheme may be
 * missing, and white space anywhere makes the whole text fail, so a link inside a sentence is not
 * picked out.
 */
const LINK = /^(?:https?:\/\/)?([^/?#\s]+)([^?#\s]*)(?:\?([^#\s]*))?(?:#\S*)?$/i;

function splitLink(text: string): (Parts & { host: string }) | null {
  const [, host, path = "", query = ""] = LINK.exec(text) ?? [];
  if (!host) return null;
  // Splits at the first `=` only, because the captured rest stays in the result: `h=a=b` gives `h`
  // and `a=b`. Nothing is percent-decoded.
  const fields = query.split("&").map((field) => field.split(/=(.*)/));
  return {
    host: host
      .toLowerCase()
      .replace(/:\d+$/, "")
      .replace(/^www\./, ""),
    path: path.split("/").filter(Boolean),
    // The first field of a name wins. One without `=` has no second item and reads as empty.
    query: (key) => fields.find(([name]) => name === key)?.[1] ?? "",
  };
}

/**
 * Every link in this module is made here, so no id gets out that `isWatchVideoId` has not
 * accepted. A missing part of a path arrives as undefined and is checked as an empty id.
 */
const video = (site: WatchSite, videoId = "", live = false): WatchLink | null =>
  isWatchVideoId(site, videoId) ? { site, videoId, live } : null;

const YOUTUBE_PATHS = new Set(["shorts", "live", "embed", "v", "e"]);

function youTube({ path: [first = "", second], query }: Parts) {
  if (first === "watch") return video("youtube", query("v"));
  return YOUTUBE_PATHS.has(first) ? video("youtube", second) : null;
}

/**
 * First parts of a path that are pages of the site and would otherwise pass for channel names.
 * They are compared in lower case, so `Settings` is caught too.
 */
const TWITCH_PAGES = new Set(
  "directory videos settings p downloads jobs search login signup subscriptions inventory wallet drops friends messages".split(
    " ",
  ),
);

const twitchChannel = (name: string) => video("twitch", `c:${name.toLowerCase()}`, true);

function twitch({ path }: Parts) {
  const [first = "", second, third] = path;
  // Covers `videos/12345` and `anna/v/123456`. An id that fails leaves a falsy value, and the
  // channel rule below then refuses the path for having more than one part.
  const past =
    (first === "videos" && video("twitch", `v${second}`)) ||
    (second === "v" && video("twitch", `v${third}`));
  if (past) return past;
  const isChannel = path.length === 1 && !TWITCH_PAGES.has(first.toLowerCase());
  return isChannel ? twitchChannel(first) : null;
}

/**
 * Takes off a leading `v` before adding one, so `123456` and `v123456` mean the same video. The
 * channel is only looked at when no valid video is named.
 */
const twitchPlayer = ({ query }: Parts) =>
  video("twitch", `v${query("video").replace(/^v/, "")}`) ?? twitchChannel(query("channel"));

const KICK_PAGES = new Set(
  "categories browse following search video videos clips dashboard settings terms-of-service privacy-policy community-guidelines".split(
    " ",
  ),
);

function kick({ path }: Parts) {
  const name = path[0]?.toLowerCase() ?? "";
  return path.length === 1 && !KICK_PAGES.has(name) ? video("kick", `c:${name}`, true) : null;
}

/**
 * Used both to find the id within a path and to check it.
 */
const VIMEO_ID = /^\d{5,12}$/;

/** The hash lets a video play that only its link leads to. */
const vimeoVideo = (id = "", hash = "") =>
  VIMEO_ID.test(id) ? (video("vimeo", `${id}:${hash}`) ?? video("vimeo", id)) : null;

/**
 * The id can stand behind other parts, as in `channels/staff/123456/abcdef12`, and the part after
 * it is tried as the hash. Without an id `place` is -1, `path[-1]` is undefined, and the result is
 * null.
 */
function vimeo({ path }: Parts) {
  const place = path.findIndex((part) => VIMEO_ID.test(part));
  return vimeoVideo(path[place], path[place + 1]);
}

const vimeoPlayer = ({ path: [first, second], query }: Parts) =>
  first === "video" ? vimeoVideo(second, query("h")) : null;

/** The title may follow the id. */
const dailymotionVideo = (id = "") => video("dailymotion", id.replace(/_.*/, "").toLowerCase());

function dailymotion({ path: [first, second, third] }: Parts) {
  if (first === "video") return dailymotionVideo(second);
  return first === "embed" && second === "video" ? dailymotionVideo(third) : null;
}

const HOSTS = new Map<string, (link: Parts) => WatchLink | null>([
  ["youtu.be", ({ path }) => video("youtube", path[0])],
  ["youtube.com", youTube],
  ["m.youtube.com", youTube],
  ["music.youtube.com", youTube],
  ["youtube-nocookie.com", youTube],
  ["twitch.tv", twitch],
  ["m.twitch.tv", twitch],
  ["go.twitch.tv", twitch],
  ["player.twitch.tv", twitchPlayer],
  ["kick.com", kick],
  ["player.kick.com", kick],
  ["vimeo.com", vimeo],
  ["player.vimeo.com", vimeoPlayer],
  ["dailymotion.com", dailymotion],
  ["dai.ly", ({ path }) => dailymotionVideo(path[0])],
  ["geo.dailymotion.com", (link) => dailymotion(link) ?? dailymotionVideo(link.query("video"))],
]);

/** A YouTube id will do without its link. Null for what no known site would play. */
export function watchLinkFrom(pasted: string): WatchLink | null {
  const text = pasted.trim();
  if (text.length > WATCH_LINK_MAX) return null;
  const link = splitLink(text);
  // The bare id has to be tried on the whole text: `splitLink` would take it for a host, which the
  // map does not know.
  return video("youtube", text) ?? (link && (HOSTS.get(link.host)?.(link) ?? null));
}
