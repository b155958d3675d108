import type { Route } from "../../http/route";
import { api, fixed } from "../../http/signedIn";
import { constellationCardsFor, newsFor, pinsFor } from "../../world/constellations/views";

const NO_COUNTS = { all: 0, mentions: 0, replies: 0, events: 0, requests: 0 };

/** What people have of all their constellations. */
export const lists: Route[] = [
  api("GET /constellations", ({ world, me }) => ({
    constellations: constellationCardsFor(world, me),
    invites: [],
  })),
  api("GET /constellations/pins", ({ world, me }) => ({ pins: pinsFor(world, me) })),
  api("GET /constellations/news", ({ world, me }) => ({ news: newsFor(world, me) })),
  ...fixed({
    "GET /constellations/folders": { folders: [] },
    "GET /constellations/mentions": { mentions: [], unread: 0, more: false },
    "GET /constellations/inbox": { items: [], counts: NO_COUNTS, more: false },
    "GET /constellations/discover": { tags: [], suggestions: [] },
    "GET /constellations/directory": { results: [], hasMore: false },
    "GET /constellations/bans/mine": { bans: [] },
  }),
];
