import type { LiveBroadcast } from "../../../bridge/records/SocialState";
import { flag, optional, text } from "../http/fields";
import type { Route } from "../http/route";
import { api, type Call, fixed, form } from "../http/signedIn";
import { mediaOf, wayInto } from "../world/calls/room";
import type { Person } from "../world/people";
import { personIn } from "./lookUp";

const roomOf = ({ id }: Person) => `broadcast-${id}`;

const wayTo = async ({ world, me }: Pick<Call, "world" | "me">, broadcaster: Person) =>
  wayInto(await mediaOf(world), roomOf(broadcaster), me);

/** Each has a room of their own to go live in. No broadcast is kept, and nobody is told of one. */
export const broadcasts: Route[] = [
  form("POST /broadcasts", { title: optional(text(60)), notify: flag }, async (asked) => ({
    ...(await wayTo(asked, asked.me)),
    broadcast: {
      userId: asked.me.id,
      title: asked.body.title ?? null,
      viewers: 0,
      startedAt: asked.world.clock.stamp(),
      notified: asked.body.notify,
    } satisfies LiveBroadcast,
  })),
  api("DELETE /broadcasts", async ({ world, me }) => {
    (await world.media)?.end(roomOf(me));
  }),
  api("POST /broadcasts/:userId/watch", (asked) => wayTo(asked, personIn(asked))),
  ...fixed({ "GET /broadcasts/mine": { broadcast: null, viewers: [] } }),
];
