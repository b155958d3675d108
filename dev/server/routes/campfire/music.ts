/*
 * Routes that steer a campaign's music and add or delete its tracks. One POST carries all four
 * steps, told apart by op; the rest of its body is optional, so a seek without a position gets
 * past the fields and on to stepMusic.
 */
import { flag, id, number, oneOf, optional, text } from "../../http/fields";
import type { Route } from "../../http/route";
import { api, form } from "../../http/signedIn";
import { addTrack, deleteTrack, stepMusic } from "../../world/tabletop/music";
import { onCampaign } from "../lookUp";

/**
 * The highest position a request may name: 24 * 60 * 60 = 86,400 seconds.
 */
const DAY_SECONDS = 86_400;

export const musicRoutes: Route[] = [
  form(
    "POST /campfire/campaigns/:id/music",
    {
      op: oneOf("play", "pause", "stop", "seek"),
      trackId: optional(id),
      position: optional(number(0, DAY_SECONDS)),
      volume: optional(number(0, 1)),
      loop: optional(flag),
    },
    (call) => stepMusic(...onCampaign(call), call.body),
  ),
  form("POST /campfire/campaigns/:id/tracks", { fileId: id, title: text(120) }, (call) =>
    addTrack(...onCampaign(call), call.body),
  ),
  api("DELETE /campfire/tracks/:trackId", ({ world, me, params }) =>
    deleteTrack(world, me, params.trackId),
  ),
];
