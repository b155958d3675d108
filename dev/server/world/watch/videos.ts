// The videos that links lead to. Every link of the right form has one; tests can say what it is like.
import type { WatchSite } from "../../../../bridge/watchSites";
import { watchLinkFrom } from "../../../../pages/calls/watch/links";
import { perWorld } from "../perWorld";
import { invalid } from "../refusal";
import type { World } from "../world";

interface Video {
  site: WatchSite;
  videoId: string;
  live: boolean;
  /** Null for what only the player finds out. */
  title: string | null;
  channel: string | null;
  durationSec: number | null;
  /** Somebody in the call has an app that can't show it. */
  needsUpdate: boolean;

  // How the site's player can make things hard.
  /** How long it loads at the start and after each jump. */
  loadingMs: number;
  /** It starts only once somebody has clicked on it. */
  needsTap: boolean;
  /** It never says that it is ready. */
  silent: boolean;
  /** It doesn't know how long the video is until it is told. */
  limited: boolean;
  /** What it says in place of playing. */
  error: number | string | null;
}

/** Those that tests spoke of, by site and id. A text is what its links are refused with. */
const videos = perWorld(() => new Map<string, Video | string>());

const USUAL_LENGTH_SEC = 180;
const MADE_UP = [
  ["The pond after sunset", "Quiet Hours"],
  ["An evening by the water", "Slow Rivers"],
  ["Fireflies at dusk", "Night Garden"],
  ["How the lanterns learned to float", "Night Garden"],
] as const;

function madeUp(site: WatchSite, videoId: string) {
  const sum = [...videoId].reduce((total, letter) => total + letter.charCodeAt(0), 0);
  const [title, channel] = MADE_UP[sum % MADE_UP.length] ?? MADE_UP[0];
  return {
    site,
    videoId,
    live: videoId.startsWith("c:"),
    title,
    channel,
    durationSec: null,
    needsUpdate: false,
    loadingMs: 250,
    needsTap: false,
    silent: false,
    limited: false,
    error: null,
  } satisfies Video;
}

const keyOf = ({ site, videoId }: Pick<Video, "site" | "videoId">) => `${site} ${videoId}`;

function read(link: string): Video {
  const known = watchLinkFrom(link);
  if (!known) throw invalid("That link doesn't lead to a video you can watch together.");
  return madeUp(known.site, known.videoId);
}

export function videoBehind(world: World, link: string): Video {
  const usual = read(link);
  const video = videos(world).get(keyOf(usual)) ?? usual;
  if (typeof video === "string") throw invalid(video);
  return video;
}

export interface PlayedVideo extends Video {
  title: string;
  durationSec: number;
}

/** For the player page, which knows no links, and finds out what the server could not. */
export function playedVideo(world: World, site: WatchSite, videoId: string): PlayedVideo {
  const [usual, known] = [madeUp(site, videoId), videos(world).get(keyOf({ site, videoId }))];
  const video = typeof known === "object" ? known : usual;
  return {
    ...video,
    title: video.title ?? usual.title,
    durationSec: video.durationSec ?? USUAL_LENGTH_SEC,
  };
}

/** Says what the video behind a link is like, from now on. */
export function addVideo(
  world: World,
  link: string,
  about: Partial<Omit<Video, "site" | "videoId">>,
): void {
  const video = { ...read(link), ...about };
  videos(world).set(keyOf(video), video);
}

/** From now on the link leads to nothing but this message. */
export const refuseVideo = (world: World, link: string, message: string) =>
  void videos(world).set(keyOf(read(link)), message);
