/*
 * Connects the person's account to two apps and two game servers, and has them join one of those
 * servers. The apps take their dates as values, while the games are linked inside server.ago.
 */
import type { Server } from "../server";
import { DAY_MS, HOUR_MS, iso } from "../world/clock";
import type { Constellation } from "../world/constellations/constellation";
import type { Person } from "../world/people";

const timeAgo = (ms: number) => iso(Date.now() - ms);

/** The sites and game servers on which the person uses their account. */
export function signInElsewhere(server: Server, me: Person, constellation: Constellation): void {
  server.connectApp(me, {
    name: "Moss Maps",
    website: "https://mossmaps.example",
    scopes: ["email", "roles"],
    constellations: [constellation.name],
    since: timeAgo(64 * DAY_MS),
    lastUsedAt: timeAgo(3 * HOUR_MS),
  });
  server.connectApp(me, {
    name: "Firefly Forum",
    firstParty: true,
    since: timeAgo(12 * DAY_MS),
  });

  // The game server shows a code first, and the person links with it at once. Lantern Valley is
  // linked 40 days ago, well before they join it 30 hours ago.
  const link = (game: string, serverName: string, playerName: string) =>
    server.linkGame(me, server.showGameCode({ game, serverName, playerName, constellation }));
  server.ago(40 * DAY_MS, () => link("minecraft", "Lantern Valley", "wren_builds"));
  server.ago(9 * DAY_MS, () => link("fivem", "Harbour Nights", "Wren Alder"));
  server.ago(30 * HOUR_MS, () => server.joinGameServer(me, "Lantern Valley"));
}
