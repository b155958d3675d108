import { AUDIENCES } from "../../../bridge/records/Audience";
import { flag, oneOf, optional } from "../http/fields";
import type { Route } from "../http/route";
import { api, type Call, form } from "../http/signedIn";
import { changeGame, findGames, gamesFor, myGamesOf, removeGame, shareGames } from "../world/games";
import { lookAt } from "../world/looks";
import { personIn } from "./lookUp";

/** By join code. Any other game server is offline. */
const GAME_SERVERS = new Map([
  ["harbor7", { game: "fivem", name: "Harbor Lights Roleplay", players: 42, maxPlayers: 64 }],
  ["dusty12", { game: "redm", name: "Dusty Creek", players: 9, maxPlayers: 32 }],
]);

/** A key may hold any letters, which a path may not. */
const keyIn = ({ params }: Call<"/:hexKey">) => Buffer.from(params.hexKey, "hex").toString();

/** The games that people play, and the game servers that chats name. */
export const games: Route[] = [
  api("GET /games/me", ({ me }) => myGamesOf(me)),
  api("GET /games/user/:userId", (call) => gamesFor(lookAt(call.me, personIn(call)))),
  form("PUT /games/me/settings", { visibility: oneOf(...AUDIENCES) }, ({ world, me, body }) =>
    shareGames(world, me, body.visibility),
  ),
  form("PUT /games/me/:hexKey", { favorite: optional(flag), hidden: optional(flag) }, (call) =>
    changeGame(call.world, call.me, keyIn(call), call.body),
  ),
  api("DELETE /games/me/:hexKey", (call) => removeGame(call.world, call.me, keyIn(call))),
  api("GET /games/search", ({ world, query }) => findGames(world, query.get("q") ?? "")),
  api("GET /games/cfx/:code", ({ params }) => {
    const running = GAME_SERVERS.get(params.code);
    return { code: params.code, lookup: true, found: running !== undefined, ...running };
  }),
];
