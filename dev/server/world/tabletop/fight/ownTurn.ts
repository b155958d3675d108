// What whoever has the turn does with its movement. Everybody is told of the fight after each step in it.
import type { Person } from "../../people";
import { conflict } from "../../refusal";
import type { World } from "../../world";
import type { Campaign } from "../campaign";
import { putToken } from "../tokenNews";
import { checkMay, findToken } from "../tokens";
import { currentFighter, lastMoves } from "./movement";

/** For the game master, and for whoever plays it. */
function onTurn(world: World, me: Person, campaign: Campaign) {
  const fighter = currentFighter(campaign.fight);
  if (!fighter) throw conflict("It's nobody's turn just now.");
  const [, scene, token] = findToken(world, me, fighter.tokenId);
  checkMay(campaign, me, token, true);
  return { fighter, scene, token };
}

/** Twice as far, in this turn. */
export function dash(world: World, me: Person, campaign: Campaign): void {
  onTurn(world, me, campaign).fighter.dashed = true;
}

/** Puts it back to where its last move began. */
export function undoMove(world: World, me: Person, campaign: Campaign): void {
  const { fighter, scene, token } = onTurn(world, me, campaign);
  const move = fighter.lastMove ? lastMoves(world).get(token.id) : undefined;
  if (!move) throw conflict("There's no move to take back in this turn.");
  const { x, y, moved } = move;
  fighter.moved = moved;
  fighter.lastMove = undefined;
  lastMoves(world).delete(token.id);
  putToken(world, campaign, scene, { ...token, x, y, updatedAt: world.clock.stamp() });
}
