import { isOneOf } from "../../../bridge/checks";
import {
  WATCH_COMMANDS,
  WATCH_CONTROLS,
  WATCH_REACTIONS,
  type WatchPreview,
} from "../../../bridge/records/Watch";
import { WATCH_LINK_MAX, WATCH_SITES, WATCH_TITLE_MAX } from "../../../bridge/watchSites";
import { number, oneOf, optional, text } from "../http/fields";
import { file, NOT_FOUND, ok } from "../http/reply";
import { type Route, route } from "../http/route";
import { api, form } from "../http/signedIn";
import { playerHtml } from "../player/html";
import { playedVideo, videoBehind } from "../world/watch/videos";
import {
  controlWatch,
  letControl,
  reactToWatch,
  reportVideo,
  startWatch,
  stopWatch,
  watchIn,
} from "../world/watch/watching";
import { callIn } from "./calls";

const SECONDS = number(0, 48 * 3600);

/** A browser fetches these itself, without the host's headers. */
const open = { method: "GET", token: false, version: false, whilePaused: true } as const;

const player: Route[] = [
  route({
    ...open,
    path: "/watch/player",
    answer: () => file(Buffer.from(playerHtml()), "text/html; charset=utf-8"),
  }),
  route({
    ...open,
    path: "/watch/player/:site/:videoId",
    answer: ({ world, params: { site, videoId } }) =>
      isOneOf(site, WATCH_SITES) ? ok(playedVideo(world, site, videoId)) : NOT_FOUND,
  }),
];

/** Who asks in which call. */
const from = (asked: Parameters<typeof callIn>[0]) =>
  [asked.world, asked.me, callIn(asked)] as const;

export const watch: Route[] = [
  ...player,
  api("GET /calls/watch/preview", ({ world, query }): WatchPreview => {
    const { title, channel } = videoBehind(world, query.get("link") ?? "");
    return { title: title ?? "", channel, thumbnailUrl: null };
  }),
  api("GET /calls/:id/watch", (asked) => watchIn(...from(asked))),
  form(
    "POST /calls/:id/watch",
    { link: text(WATCH_LINK_MAX), control: optional(oneOf(...WATCH_CONTROLS)) },
    (asked) => startWatch(...from(asked), asked.body.link, asked.body.control),
  ),
  form(
    "POST /calls/:id/watch/control",
    { action: oneOf(...WATCH_COMMANDS), to: optional(SECONDS) },
    (asked) => controlWatch(...from(asked), asked.body.action, asked.body.to),
  ),
  form("POST /calls/:id/watch/settings", { control: oneOf(...WATCH_CONTROLS) }, (asked) =>
    letControl(...from(asked), asked.body.control),
  ),
  form(
    "POST /calls/:id/watch/report",
    { videoId: text(40), durationSec: SECONDS, title: optional(text(WATCH_TITLE_MAX)) },
    (asked) => reportVideo(...from(asked), asked.body),
  ),
  form("POST /calls/:id/watch/react", { reaction: oneOf(...WATCH_REACTIONS) }, (asked) =>
    reactToWatch(...from(asked), asked.body.reaction),
  ),
  api("DELETE /calls/:id/watch", (asked) => stopWatch(...from(asked))),
];
