// How the others of a call are asked to a table.
import { type KeptCall, peopleWho } from "../calls/call";
import type { Person } from "../people";
import { forbidden } from "../refusal";
import type { World } from "../world";
import { type Campaign, campaigns, checkRuns, tellAll } from "./campaign";

const chatOf = ({ place }: KeptCall) => (place.kind === "voice" ? place.nebula.chat : place);

/** Everybody of the campaign is asked to join. */
export function lightTable(world: World, me: Person, campaign: Campaign, call: KeptCall): void {
  checkRuns(campaign, me);
  if (chatOf(call) !== campaign.chat || !peopleWho(call, "joined").includes(me))
    throw forbidden("Join the call first.");
  campaign.openInCallId = call.id;
  const lit = { callId: call.id, name: campaign.name, by: me.id };
  tellAll(world, campaign, "campfire:opened", () => lit);
}

export function putOutTable(world: World, campaign: Campaign): void {
  if (campaign.openInCallId === null) return;
  campaign.openInCallId = null;
  tellAll(world, campaign, "campfire:closed");
}

/** A table that was lit in a call goes out with it. */
export function putOutWith(world: World, { id }: Pick<KeptCall, "id">): void {
  for (const campaign of campaigns(world).values())
    if (campaign.openInCallId === id) putOutTable(world, campaign);
}
