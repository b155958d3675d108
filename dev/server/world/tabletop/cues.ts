// What a table is shown for a moment, and what its game master does to all of it.
import type { LiveState } from "../../../../bridge/records/tabletop/Campaign";
import type { Person } from "../people";
import { notFound } from "../refusal";
import type { World } from "../world";
import { type Campaign, checkRuns, membersOf, tellAll } from "./campaign";

interface Place {
  sceneId: string;
  x: number;
  y: number;
}

/** Only where the others are looking. */
function checkShown({ scene }: Campaign, { sceneId }: Place): void {
  if (scene?.id !== sceneId.toLowerCase()) throw notFound("The table has moved to another scene.");
}

export function pingTable(world: World, me: Person, campaign: Campaign, place: Place): void {
  checkShown(campaign, place);
  tellAll(world, campaign, "campfire:ping", () => ({ userId: me.id, ...place }));
}

/** Everybody looks there. */
export function showPlace(world: World, me: Person, campaign: Campaign, place: Place): void {
  checkRuns(campaign, me);
  checkShown(campaign, place);
  tellAll(world, campaign, "campfire:view", () => place);
}

function setLive(world: World, campaign: Campaign, changes: Partial<LiveState>): void {
  campaign.live = { ...campaign.live, ...changes };
  tellAll(world, campaign, "campfire:live", () => ({ live: campaign.live }));
}

function changeLive(world: World, me: Person, campaign: Campaign, changes: Partial<LiveState>) {
  checkRuns(campaign, me);
  setLive(world, campaign, changes);
}

/** Meanwhile no player moves a token. */
export const pauseTable = (world: World, me: Person, campaign: Campaign, message = ""): void =>
  changeLive(world, me, campaign, { paused: { by: me.id, message } });

export const resumeTable = (world: World, me: Person, campaign: Campaign): void =>
  changeLive(world, me, campaign, { paused: null });

export function spotlight(world: World, me: Person, campaign: Campaign, userId: string | null) {
  if (userId !== null && !membersOf(campaign).some(({ id }) => id === userId))
    throw notFound("They aren't at this table.");
  changeLive(world, me, campaign, { spotlight: userId });
}

/** They have lost the table. */
export function endSpotlightOn(world: World, campaign: Campaign, { id }: Person): void {
  if (campaign.live.spotlight === id) setLive(world, campaign, { spotlight: null });
}
