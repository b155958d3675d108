/*
 * Answers the requests about constellations at large: the person's list, joining one, and entering
 * a nebula's voice. Many of the other lines get a fixed empty answer, keeping the keys a page
 * would read, such as an empty list of pins. Only the handlers declared with api reach into the
 * world.
 */
import type { Route } from "../http/route";
import { api, fixed } from "../http/signedIn";
import { joinVoice } from "../world/calls/calls";
import { constellationCardsFor, joinConstellation } from "../world/constellations";
import { entering } from "./calls";

/**
 * Every count is there and zero, to match the empty inbox it goes with.
 */
const NO_COUNTS = { all: 0, mentions: 0, replies: 0, events: 0, requests: 0 };

/** Constellations can be joined, but none has a home yet: what it would tell is empty. */
export const constellations: Route[] = [
  api("GET /constellations", ({ world, me }) => ({
    constellations: constellationCardsFor(world, me),
    invites: [],
  })),
  ...fixed({
    "GET /constellations/pins": { pins: [] },
    "GET /constellations/news": { news: [] },
    "GET /constellations/folders": { folders: [] },
    "GET /constellations/mentions": { mentions: [], unread: 0, more: false },
    "GET /constellations/inbox": { items: [], counts: NO_COUNTS, more: false },
    "GET /constellations/discover": { tags: [], suggestions: [] },
    "GET /constellations/directory": { results: [], hasMore: false },
    "GET /constellations/bans/mine": { bans: [] },
    "PUT /constellations/:id/icon": {},
    "PUT /constellations/:id/banner": {},
    "POST /constellations/:id/emoji": {},
  }),
  api("POST /constellations/:id/join", ({ world, me, params }) =>
    joinConstellation(world, me, params.id),
  ),
  api("POST /constellations/:id/nebulas/:nebulaId/voice", (call) => {
    const { world, me, params } = call;
    // Joining is passed as a function, so it is up to entering when it runs. The id is put in
    // lower case before the lookup, so "AB12" and "ab12" find the same constellation.
    return entering(call, () =>
      joinVoice(world, me, world.constellations.get(params.id.toLowerCase()), params.nebulaId),
    );
  }),
];
