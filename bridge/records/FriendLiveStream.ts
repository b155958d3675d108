import { isTextLike } from "../checks";
import { anyOf, id, oneOf, or, orNull, shape, textUpTo, when } from "../shape";

export const STREAM_SOURCES = ["twitch", "kick"] as const;
export type StreamSource = (typeof STREAM_SOURCES)[number];

/** The whole address of a channel's page, on each site. */
export const CHANNEL_PAGES: Record<StreamSource, RegExp> = {
  twitch: /^https:\/\/www\.twitch\.tv\/[a-z0-9_]{2,25}$/,
  kick: /^https:\/\/kick\.com\/[a-z0-9_-]{2,40}$/,
};

/** A friend's stream, on an account that they have connected. */
export interface FriendLiveStream {
  userId: string;
  source: StreamSource;
  title: string;
  game: string | null;
  /** The channel's page. */
  url: string;
  startedAt: string;
}

const streamOn = (source: StreamSource) =>
  shape<FriendLiveStream>({
    userId: id,
    source: oneOf(source),
    title: or(textUpTo(140), ""),
    game: orNull(textUpTo(80)),
    // Pages open this address, so it has to be a channel's page and nothing more.
    url: when((value) => isTextLike(value, CHANNEL_PAGES[source])),
    startedAt: or(textUpTo(40), ""),
  });

export const friendLiveStream = anyOf(...STREAM_SOURCES.map(streamOn));
