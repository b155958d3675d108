// How far whoever has the turn has gone.
import type { Combat, Fighter } from "../../../../../bridge/records/tabletop/Combat";
import type { Token } from "../../../../../bridge/records/tabletop/Token";
import { shownToPlayers } from "../../../../../pages/tabletop/rules/builtMap";
import { pathCost, tokenCenter } from "../../../../../pages/tabletop/rules/map";
import { perWorld } from "../../perWorld";
import type { World } from "../../world";
import type { Campaign, KeptScene } from "../campaign";
import { tellOfFight } from "./fight";

/** How it was before. */
interface Move {
  x: number;
  y: number;
  moved: number;
}

/** By the ids of tokens. Not in the fight itself: players would learn there where a monster in the fog stood. */
export const lastMoves = perWorld(() => new Map<string, Move>());

export const currentFighter = (fight: Combat | null): Fighter | undefined =>
  fight && !fight.rolling
    ? fight.entries.find(({ tokenId }) => tokenId === fight.current)
    : undefined;

/**
 * A token has been let go at another place. `path` holds the waypoints on the way there. Only on its own
 * turn it pays for that, whoever moves it. A move that is too long counts too: people agree on exceptions.
 */
export function countMove(
  world: World,
  campaign: Campaign,
  { grid, built }: KeptScene,
  from: Token,
  to: Token,
  path: [number, number][],
): void {
  const fighter = currentFighter(campaign.fight);
  if (fighter?.tokenId !== to.id) return;
  const points = [tokenCenter(from, grid), ...path, tokenCenter(to, grid)];
  // Nobody pays for what players don't see.
  const { terrain } = shownToPlayers(built);
  const { moved = 0 } = fighter;
  fighter.moved = moved + pathCost(points, grid, terrain, campaign.settings.diagonal);
  fighter.lastMove = true;
  lastMoves(world).set(to.id, { x: from.x, y: from.y, moved });
  tellOfFight(world, campaign);
}
