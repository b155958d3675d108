import { flag, optional, text } from "../http/fields";
import type { Route } from "../http/route";
import { api, form } from "../http/signedIn";
import {
  awaitBroadcaster,
  broadcastFor,
  endBroadcast,
  recordOf,
  startBroadcast,
  viewersOf,
} from "../world/broadcasts";
import { mediaOf, seatFor, wayInto } from "../world/calls/room";
import { Refusal } from "../world/refusal";
import { personIn } from "./lookUp";

export const broadcasts: Route[] = [
  form(
    "POST /broadcasts",
    { title: optional(text(60)), notify: flag },
    async ({ world, me, session, body }) => {
      const media = await mediaOf(world);
      if (!world.sessions.has(session.digest))
        throw new Refusal(401, "unauthorized", "You're signed out.");
      const broadcast = startBroadcast(world, me, body);
      awaitBroadcaster(world, broadcast, session);
      return { ...wayInto(media, broadcast.id, me), broadcast: recordOf(broadcast) };
    },
  ),
  api("DELETE /broadcasts", ({ world, me }) => endBroadcast(world, me)),
  api("GET /broadcasts/mine", ({ world, me }) => ({ viewers: viewersOf(world, me) })),
  api("POST /broadcasts/:userId/watch", async (asked) => {
    const { world, me } = asked;
    const media = await mediaOf(world);
    const { id, broadcaster, isStaged } = broadcastFor(world, me, personIn(asked));
    if (isStaged && !media.peopleIn(id).includes(broadcaster.id)) {
      media.seatWithScreen(seatFor(broadcaster, id));
    }
    return wayInto(media, id, me);
  }),
];
