import { paint } from "../../dev/server/media/paint";
import type { Server } from "../../dev/server/server";
import type { Chat } from "../../dev/server/world/chats/chat";
import type { Person } from "../../dev/server/world/people";

const MAP = { width: 4000, height: 3000 };
const TOKENS = 60;
const CORNERS = 24;
const SIGHT = 240;

/**
 * As large a game as people play: a map of 4000 × 3000 with 60 tokens, one in ten of them hidden, and 60
 * steps of fog. The first tokens belong to the players.
 */
export function layLargeTable(server: Server, gm: Person, chat: Chat, players: Person[]) {
  const places = Array.from({ length: TOKENS }, (_, at) => ({
    at,
    x: 210 + (at % 10) * 350,
    y: 210 + Math.floor(at / 10) * 420,
  }));
  const circleAround = (x: number, y: number) =>
    Array.from({ length: CORNERS }, (_, corner): [number, number] => {
      const angle = (corner * 2 * Math.PI) / CORNERS;
      return [Math.round(x + SIGHT * Math.cos(angle)), Math.round(y + SIGHT * Math.sin(angle))];
    });
  return server.makeCampaign(gm, chat, {
    scene: {
      widthPx: MAP.width,
      heightPx: MAP.height,
      backgroundFileId: server.keepFile(paint("crypt", MAP)).id,
      fog: {
        enabled: true,
        revealed: places.map(({ at, x, y }) => ({
          id: String(at),
          kind: "poly",
          points: circleAround(x + 35, y + 35),
          mode: "reveal",
        })),
      },
    },
    tokens: places.map(({ at, x, y }) => ({
      x,
      y,
      name: players[at]?.displayName ?? `Goblin ${at}`,
      layer: at % 10 === 9 ? "gm" : "tokens",
      imageFileId: at % 2 ? server.keepFile(() => paint(`goblin ${at}`)).id : null,
      bars: [{ value: 20 - (at % 20), max: 20, color: "#57c27a", show: "all" }, null, null],
      controlledBy: players[at] ? [players[at].id] : [],
    })),
  });
}
