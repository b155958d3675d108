// Whose turn it is.
import type { Fighter } from "../../../../../bridge/records/tabletop/Combat";
import { perWorld } from "../../perWorld";
import type { World } from "../../world";
import type { Campaign } from "../campaign";
import { putToken } from "../tokenNews";
import { tellOfFight } from "./fight";
import { fightOf, setEntries, standingOf } from "./initiative";

/** Whose turn was taken back. Given to them again, it goes on: nothing is counted twice. */
const takenBack = perWorld(() => new Set<string>());

/** Without what is counted of a turn. */
const rested = ({ tokenId, name, init, hidden, player }: Fighter): Fighter => ({
  tokenId,
  name,
  init,
  hidden,
  player,
});

/** Conditions that last for some rounds end as the turn of their token begins. */
function countDown(world: World, campaign: Campaign, tokenId: string): void {
  const [scene, token] = standingOf(campaign, tokenId) ?? [];
  if (!scene || !token?.conditionTimers) return;
  const timers = Object.entries(token.conditionTimers).map(([id, left]) => [id, left - 1] as const);
  const over = timers.filter(([, left]) => left <= 0).map(([id]) => id);
  putToken(world, campaign, scene, {
    ...token,
    conditions: token.conditions.filter((id) => !over.includes(id)),
    conditionTimers: Object.fromEntries(timers.filter(([, left]) => left > 0)),
    updatedAt: world.clock.stamp(),
  });
}

/** After the last one a new round begins. */
function beginTurn(world: World, campaign: Campaign, place: number): void {
  const { entries, round, ...fight } = fightOf(campaign);
  const isOver = place >= entries.length;
  const turn = isOver ? 0 : place;
  const fighter = entries[turn];
  if (!fighter) return;
  const isNew = !takenBack(world).delete(fighter.tokenId);
  campaign.fight = {
    ...fight,
    entries: isNew ? entries.with(turn, rested(fighter)) : entries,
    turn,
    current: fighter.tokenId,
    round: isOver ? round + 1 : round,
  };
  if (isNew) countDown(world, campaign, fighter.tokenId);
}

export const nextTurn = (world: World, campaign: Campaign): void =>
  beginTurn(world, campaign, fightOf(campaign).turn + 1);

/** What they had done by then still counts. */
export function previousTurn(world: World, campaign: Campaign): void {
  const fight = fightOf(campaign);
  const { entries, turn, round, current } = fight;
  if (turn === 0 && round === 1) return;
  if (current) takenBack(world).add(current);
  const place = turn === 0 ? entries.length - 1 : turn - 1;
  campaign.fight = {
    ...fight,
    turn: place,
    current: entries[place]?.tokenId ?? null,
    round: turn === 0 ? round - 1 : round,
  };
}

/** The fight itself begins once everybody has rolled. */
export function beginOnceRolled(world: World, campaign: Campaign): void {
  const { fight } = campaign;
  if (!fight?.rolling || fight.entries.some(({ init }) => init === null)) return;
  for (const { tokenId } of fight.entries) takenBack(world).delete(tokenId);
  campaign.fight = { ...fight, rolling: false };
  beginTurn(world, campaign, 0);
}

/** The turn of whoever leaves goes to the next. Without anybody left there is no fight. */
export function leaveFight(world: World, campaign: Campaign, tokenId: string): void {
  const { entries, current } = fightOf(campaign);
  const others = entries.filter((each) => each.tokenId !== tokenId);
  if (others.length === 0) {
    campaign.fight = null;
    return;
  }
  const place = entries.findIndex((each) => each.tokenId === tokenId);
  setEntries(campaign, others);
  if (current === tokenId) beginTurn(world, campaign, place);
}

/** Whose token is gone from the map. */
export function loseFighter(world: World, campaign: Campaign, tokenId: string): void {
  if (!campaign.fight?.entries.some((each) => each.tokenId === tokenId)) return;
  leaveFight(world, campaign, tokenId);
  beginOnceRolled(world, campaign);
  tellOfFight(world, campaign);
}
