/*
 * Sets up, lists and ends the passing on of announcements from a nebula of one constellation to a
 * nebula of another. A follow has two ends, and each constellation has its own list and its own
 * DELETE route for it.
 */
import { id } from "../../http/fields";
import type { Route } from "../../http/route";
import { api, type Call, form } from "../../http/signedIn";
import {
  endFollow,
  followAnnouncements,
  followersOf,
  followsOf,
  targetsFor,
} from "../../world/constellations/follows";
import { checkCan } from "../../world/constellations/rights";
import { constellationIn, onConstellation } from "./constellation";
import { nebulaIn } from "./nebulas";

/**
 * The id in the path means the source constellation on one route and the target on the other, so
 * the side has to be fixed when the route is made.
 */
const ending =
  (side: "source" | "target") =>
  (call: Pick<Call, "world" | "me"> & { params: { id: string; followId: string } }) =>
    endFollow(...onConstellation(call), side, call.params.followId);

/** Announcements that one constellation takes over from another. */
export const follows: Route[] = [
  api("GET /constellations/announcements/targets", ({ world, me, query }) => ({
    targets: targetsFor(world, me, query.get("nebulaId") ?? ""),
  })),
  form("POST /constellations/:id/nebulas/:nebulaId/follow", { targetNebulaId: id }, (call) =>
    followAnnouncements(call.world, call.me, nebulaIn(call).id, call.body.targetNebulaId),
  ),
  api("GET /constellations/:id/nebulas/:nebulaId/followers", (call) => {
    // Checked here because followersOf isn't told who is asking. It has to come first, and it
    // stops the request by throwing.
    checkCan(constellationIn(call), call.me, "manageNebulas");
    return { followers: followersOf(call.world, nebulaIn(call)) };
  }),
  api("DELETE /constellations/:id/nebulas/:nebulaId/followers/:followId", ending("source")),
  api("GET /constellations/:id/follows", (call) => ({
    follows: followsOf(call.world, constellationIn(call)),
  })),
  api("DELETE /constellations/:id/follows/:followId", ending("target")),
];
