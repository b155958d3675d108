// Live alerts by site. Their addresses open outside, so each has to be a channel or a video and no more.
import { CHANNEL_PAGES } from "../../../bridge/records/FriendLiveStream";
import type { LiveCard } from "../../../bridge/records/MessageCards";
import { WATCH_SITE_NAMES } from "../../../bridge/watchSites";
import { SITE_LOOK } from "../../people/basics/friendsLive";

const SITES = {
  twitch: { short: "TW", color: SITE_LOOK.twitch.color, page: CHANNEL_PAGES.twitch },
  kick: { short: "KI", color: SITE_LOOK.kick.color, page: CHANNEL_PAGES.kick },
  youtube: {
    short: "YT",
    color: "#c4302b",
    page: /^https:\/\/www\.youtube\.com\/watch\?v=[\w-]{11}$/,
  },
};

export const alertSite = ({ site }: LiveCard) => ({ ...SITES[site], name: WATCH_SITE_NAMES[site] });

export const isCardUrl = ({ site, url }: LiveCard) => SITES[site].page.test(url);

/** The alert's text without the address in its last line, to which the card leads. */
export function liveAlertBody(body: string, { url }: LiveCard): string {
  const lastLine = `\n${url}`;
  return body.endsWith(lastLine) ? body.slice(0, -lastLine.length) : body;
}

export function factsOf({ game, viewers }: LiveCard): string {
  const watching = viewers === null ? "" : `${viewers.toLocaleString()} watching`;
  return [game, watching].filter(Boolean).join(" · ");
}
