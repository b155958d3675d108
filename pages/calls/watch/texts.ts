import type { WatchReaction, WatchState } from "../../../bridge/records/Watch";
import { WATCH_SITE_NAMES, type WatchSite } from "../../../bridge/watchSites";
import { SITE_URL } from "../../foundation/site";
import { callDuration } from "../tiles/CallTimer";

export const REACTION_LABEL: Record<WatchReaction, string> = {
  heart: "Love it",
  laugh: "Haha",
  wow: "Wow",
  fire: "Fire",
};

/** As "0:07", "12:30" or "1:02:05". */
export const videoTime = (seconds: number) => callDuration(Number.isFinite(seconds) ? seconds : 0);

/** What somebody did last, if there is a word for it. `actor` is "You", a first name or "Someone". */
export function watchActionText(
  { last, position, control }: Pick<WatchState, "last" | "position" | "control">,
  actor: string,
): string | null {
  switch (last?.action) {
    case "start":
      return `${actor} started the video`;
    case "play":
      return `${actor} pressed play`;
    case "pause":
      return `${actor} paused for everyone`;
    case "seek":
      return `${actor} skipped to ${videoTime(position)}`;
    case "back":
      return `${actor} went back 10 seconds`;
    case "forward":
      return `${actor} skipped ahead 10 seconds`;
    case "control":
      return control === "everyone"
        ? `${actor} let everyone pause and skip`
        : `Only ${actor === "You" ? "you" : actor} can pause and skip now`;
    case "ended":
      return "The video ended";
    default:
      return null;
  }
}

/** By the numbers of YouTube's player. */
const ERRORS = new Map([
  [2, "That link doesn't point to a video that can be played."],
  [5, "This video can't be played here."],
  [100, "This video was removed or made private."],
  [101, "This video can't be played outside YouTube."],
  [150, "This video can't be played outside YouTube."],
]);

/** Why a video does not play. "noload" is for a page that did not load at all. */
export function watchErrorText(code: string | number, site: WatchSite): string {
  if (code === "twitch-app")
    return `Twitch can't play in the desktop app. It plays in the browser version (${SITE_URL}) and on phones.`;
  if (code === "noload")
    return site === "vimeo"
      ? "Vimeo didn't load here. Its owner may only allow it on certain websites."
      : `${WATCH_SITE_NAMES[site]} didn't load here.`;
  const rest =
    site === "youtube"
      ? "YouTube couldn't play this video."
      : "This video couldn't be played here.";
  return ERRORS.get(Number(code)) ?? rest;
}
