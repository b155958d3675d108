// What people do in a fight, and who may.
import type { Combat, Fighter } from "../../../../../bridge/records/tabletop/Combat";
import { legendaryInfo } from "../../../../../pages/tabletop/rules/encounters";
import type { Person } from "../../people";
import { conflict, forbidden, invalid } from "../../refusal";
import type { World } from "../../world";
import { type Campaign, checkRuns, runs } from "../campaign";
import { noteTonight } from "../hub/evening";
import { controls } from "../sight";
import { fightFor, tellOfFight } from "./fight";
import {
  characterIn,
  fighterIn,
  fightOf,
  join,
  rollFor,
  setEntries,
  setPlace,
  standingOf,
} from "./initiative";
import { dash, undoMove } from "./ownTurn";
import { beginOnceRolled, leaveFight, nextTurn, previousTurn } from "./turns";

/**
 * Takes every step in a fight through one door, stepFight, which checks who may, looks the step up
 * in ACTS and runs it. After that the fight gets its chance to begin, everybody is told, and the
 * caller gets the fight as they may see it. The steps share campaign.fight, which `start` creates
 * and `end` sets to null, and most of them fail through fightOf when there is none.
 */
export const FIGHT_OPS = [
  "start",
  "add",
  "rollAll",
  "roll",
  "set",
  "reorder",
  "remove",
  "prev",
  "next",
  "end",
  "dash",
  "undoMove",
  "legendary",
] as const;

export interface FightStep {
  op: (typeof FIGHT_OPS)[number];
  tokenIds?: string[] | undefined;
  tokenId?: string | undefined;
  /**
   * Left out, it changes nothing; null takes the roll back.
   */
  init?: number | null | undefined;
  hidden?: boolean | undefined;
  /** Players too, who have not rolled. */
  rest?: boolean | undefined;
  cost?: number | undefined;
}

type Act = (world: World, me: Person, campaign: Campaign, step: FightStep) => void;

/**
 * Looks on every scene, not only the one the table sees. A token that stands nowhere is played by
 * nobody.
 */
const plays = (campaign: Campaign, me: Person, tokenId: string | null): boolean => {
  const [, token] = standingOf(campaign, tokenId ?? "") ?? [];
  return token !== undefined && controls(campaign, me, token);
};

/** Of whoever has the turn, or the game master. */
function checkTurn(campaign: Campaign, me: Person): void {
  // Throws when there is no fight, so the steps behind this check can count on one.
  const { rolling, current } = fightOf(campaign);
  if (rolling) throw invalid("The fight starts once everyone has rolled.");
  if (!runs(campaign, me) && !plays(campaign, me, current)) throw forbidden("It isn't your turn.");
}

function start(world: World, campaign: Campaign): void {
  if (campaign.fight) throw conflict("There's a fight already.");
  const tokens = [...(campaign.scene?.tokens.values() ?? [])];
  // Tokens on other layers of the map don't fight.
  const fighters = tokens.filter(({ layer }) => layer === "tokens");
  if (fighters.length === 0) throw invalid("There's nobody on the map to fight.");
  // Has to be there before join, which reads it. While `rolling` is set, nobody has the turn.
  campaign.fight = { entries: [], turn: 0, current: null, round: 1, rolling: true };
  join(world, campaign, fighters);
  noteTonight(world, campaign, (stats) => {
    stats.fights++;
  });
}

function roll(world: World, me: Person, campaign: Campaign, tokenId: string): void {
  const { init } = fighterIn(campaign, tokenId);
  // The game master is turned away here too, and rolls for others through rollAll.
  if (runs(campaign, me) || !plays(campaign, me, tokenId))
    throw forbidden("Its player rolls for it.");
  if (init !== null) throw conflict("You have rolled already.");
  rollFor(world, campaign, me, (each) => each.tokenId === tokenId);
}

function set(campaign: Campaign, tokenId: string, { init, hidden }: FightStep): void {
  const fighter = fighterIn(campaign, tokenId);
  // A new initiative moves the fighter to its place, with null behind all who have rolled. Without
  // one, only `hidden` changes and the order stays.
  if (init !== undefined) setPlace(campaign, { ...fighter, init });
  else changeFighter(campaign, { ...fighter, hidden: hidden ?? fighter.hidden });
}

const changeFighter = (campaign: Campaign, next: Fighter): void =>
  setEntries(
    campaign,
    fightOf(campaign).entries.map((each) => (each.tokenId === next.tokenId ? next : each)),
  );

/** Who is not named, since they have only just come, follows the others. */
function reorder(campaign: Campaign, tokenIds: readonly string[]): void {
  const { entries } = fightOf(campaign);
  // Those not named share the last place, and sorting keeps their order: with c and a named, a, b,
  // c becomes c, a, b.
  const placeOf = ({ tokenId }: Fighter) =>
    tokenIds.includes(tokenId) ? tokenIds.indexOf(tokenId) : tokenIds.length;
  setEntries(
    campaign,
    entries.toSorted((one, other) => placeOf(one) - placeOf(other)),
  );
}

function actLegendary(campaign: Campaign, tokenId: string, cost: number): void {
  const fighter = fighterIn(campaign, tokenId);
  // Without a sheet or legendary actions there are 0 per round, so any cost is too much.
  const { perRound = 0 } = legendaryInfo(characterIn(campaign, fighter)?.sheet.monster) ?? {};
  const legendaryUsed = (fighter.legendaryUsed ?? 0) + cost;
  // Checked before anything is stored: with 3 per round and 2 used, a cost of 2 is refused and the
  // 2 stay.
  if (legendaryUsed > perRound) throw invalid("It has no legendary actions left for that.");
  changeFighter(campaign, { ...fighter, legendaryUsed });
}

const ACTS: Record<FightStep["op"], Act> = {
  start: (world, _me, campaign) => start(world, campaign),
  add(world, _me, campaign, { tokenIds = [] }) {
    // Ids of tokens that stand on no scene drop out silently.
    const tokens = tokenIds.flatMap((id) => standingOf(campaign, id)?.[1] ?? []);
    join(world, campaign, tokens);
  },
  rollAll(world, me, campaign, { rest }) {
    // It follows a start, which may have told why there is none.
    if (campaign.fight) rollFor(world, campaign, me, ({ player }) => rest === true || !player);
  },
  roll: (world, me, campaign, { tokenId = "" }) => roll(world, me, campaign, tokenId),
  set: (_world, _me, campaign, step) => set(campaign, step.tokenId ?? "", step),
  reorder: (_world, _me, campaign, { tokenIds = [] }) => reorder(campaign, tokenIds),
  remove(world, _me, campaign, { tokenId = "" }) {
    // fighterIn is asked first, so that removing somebody who isn't in the fight is refused.
    leaveFight(world, campaign, fighterIn(campaign, tokenId).tokenId);
  },
  prev(world, me, campaign) {
    // Only who runs the campaign gets this far, so this mainly refuses to go back while people are
    // still rolling.
    checkTurn(campaign, me);
    previousTurn(world, campaign);
  },
  next(world, me, campaign) {
    checkTurn(campaign, me);
    nextTurn(world, campaign);
  },
  end(_world, _me, campaign) {
    campaign.fight = null;
  },
  dash,
  undoMove,
  legendary: (_world, _me, campaign, { tokenId = "", cost = 1 }) =>
    actLegendary(campaign, tokenId, cost),
};

/**
 * Open to players as far as stepFight goes; each of these checks for itself whether it is their
 * token or their turn.
 */
const FOR_PLAYERS: readonly FightStep["op"][] = ["roll", "next", "dash", "undoMove"];

/** Gives the fight as they may know it. */
export function stepFight(
  world: World,
  me: Person,
  campaign: Campaign,
  step: FightStep,
): Combat | null {
  if (!FOR_PLAYERS.includes(step.op)) checkRuns(campaign, me);
  ACTS[step.op](world, me, campaign, step);
  // Asked after every step, since not only a roll can settle the last open initiative: so can
  // `set` or `remove`.
  beginOnceRolled(world, campaign);
  tellOfFight(world, campaign);
  return fightFor(campaign, me);
}

/** Everybody has rolled, and the first has the turn. */
export function startFight(world: World, gm: Person, campaign: Campaign): void {
  stepFight(world, gm, campaign, { op: "start" });
  // Monsters have rolled during the start already. If that was everybody, the fight may be under
  // way and needs no second step.
  if (campaign.fight?.rolling) stepFight(world, gm, campaign, { op: "rollAll", rest: true });
}
