import type { Route } from "../http/route";
import { api, fixed } from "../http/signedIn";

/** By join code. Any other game server is offline. */
const GAME_SERVERS = new Map([
  ["harbor7", { game: "fivem", name: "Harbor Lights Roleplay", players: 42, maxPlayers: 64 }],
  ["dusty12", { game: "redm", name: "Dusty Creek", players: 9, maxPlayers: 32 }],
]);

const NO_COUNTS = { all: 0, mentions: 0, replies: 0, events: 0, requests: 0 };

/** Constellations, their emoji, and played games. There are none, so every list is empty. */
export const constellations: Route[] = [
  ...fixed({
    "GET /constellations": { constellations: [], invites: [] },
    "GET /constellations/pins": { pins: [] },
    "GET /constellations/news": { news: [] },
    "GET /constellations/folders": { folders: [] },
    "GET /constellations/mentions": { mentions: [], unread: 0, more: false },
    "GET /constellations/inbox": { items: [], counts: NO_COUNTS, more: false },
    "GET /constellations/discover": { tags: [], suggestions: [] },
    "GET /constellations/directory": { results: [], hasMore: false },
    "GET /constellations/bans/mine": { bans: [] },
    "GET /emoji/mine": { sets: [] },
    "GET /games/me": { games: [], visibility: "friends" },
    "GET /games/user/:userId": { games: [], visibility: "friends", shared: true },
    "GET /games/search": { games: [], available: false },
    "PUT /constellations/:id/icon": {},
    "PUT /constellations/:id/banner": {},
    "POST /constellations/:id/emoji": {},
  }),
  api("GET /games/cfx/:code", ({ params }) => {
    const running = GAME_SERVERS.get(params.code);
    return { code: params.code, lookup: true, found: running !== undefined, ...running };
  }),
];
