// How a fight stands, and who knows how much of it.
import type { Combat } from "../../../../../bridge/records/tabletop/Combat";
import type { Person } from "../../people";
import type { World } from "../../world";
import { type Campaign, runs, tellAll } from "../campaign";

/** Players don't know of those whom the game master hides. */
export function fightFor(campaign: Campaign, member: Person): Combat | null {
  const { fight } = campaign;
  if (!fight || runs(campaign, member)) return fight;
  const entries = fight.entries.filter(({ hidden }) => !hidden);
  const turn = entries.findIndex(({ tokenId }) => tokenId === fight.current);
  return { ...fight, entries, turn: Math.max(0, turn), current: turn < 0 ? null : fight.current };
}

export const tellOfFight = (world: World, campaign: Campaign): void =>
  tellAll(world, campaign, "campfire:combat", (member) => ({ combat: fightFor(campaign, member) }));
