// The channels of other sites, found by what somebody types. Nobody is asked there: each good name has one.
import type { StreamSource } from "../../../../../bridge/records/FriendLiveStream";
import type { AlertSite } from "../../../../../bridge/records/MessageCards";
import { invalid } from "../../refusal";

const ADDRESS = /^(?:https?:\/\/)?(?:(?:www|m)\.)?([a-z]+\.[a-z]+)\/([^?#]+?)\/?(?:[?#].*)?$/i;

const SITES: Record<AlertSite, { host: string; channel: RegExp }> = {
  twitch: { host: "twitch.tv", channel: /^\w{2,25}$/ },
  kick: { host: "kick.com", channel: /^[\w-]{2,40}$/ },
  youtube: { host: "youtube.com", channel: /^(?:@?[\w.-]{3,30}|channel\/UC[\w-]{22})$/ },
};

/** Its name, by that name or its address. */
export function findChannel(site: AlertSite, typed: string): string {
  const { host, channel } = SITES[site];
  const [, typedHost = host, path = typed.trim()] = ADDRESS.exec(typed.trim()) ?? [];
  if (typedHost.toLowerCase() !== host || !channel.test(path))
    throw invalid("Couldn't find that channel. Check its name, or paste its address.");
  return path.replace(/^(?:@|channel\/)/, "");
}

const PAGES = { twitch: "https://www.twitch.tv", kick: "https://kick.com" };

export const channelPage = (site: StreamSource, name: string) =>
  `${PAGES[site]}/${name.toLowerCase()}`;
