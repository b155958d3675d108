// What a live alert says and leads to. Its address opens outside, so it has to be a channel or a video and no more.
import { CHANNEL_PAGES } from "../../../bridge/records/FriendLiveStream";
import type { AlertSite, LiveCard } from "../../../bridge/records/MessageCards";

const PAGES: Record<AlertSite, RegExp> = {
  ...CHANNEL_PAGES,
  youtube: /^https:\/\/www\.youtube\.com\/watch\?v=[\w-]{11}$/,
};

export const isCardUrl = ({ site, url }: LiveCard) => PAGES[site].test(url);

/** The alert's text without the address in its last line, to which the card leads. */
export function liveAlertBody(body: string, { url }: LiveCard): string {
  const lastLine = `\n${url}`;
  return body.endsWith(lastLine) ? body.slice(0, -lastLine.length) : body;
}

export function factsOf({ game, viewers }: LiveCard): string {
  const watching = viewers === null ? "" : `${viewers.toLocaleString()} watching`;
  return [game, watching].filter(Boolean).join(" · ");
}
