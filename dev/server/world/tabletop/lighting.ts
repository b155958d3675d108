// Who is at the table, and how the others are asked to join.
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

function setPresent(world: World, campaign: Campaign, person: Person, isHere: boolean): void {
  const { present } = campaign;
  if (present.has(person) === isHere) return;
  if (isHere) present.add(person);
  else present.delete(person);
  const ids = [...present].map(({ id }) => id);
  tellAll(world, campaign, "campfire:presence", () => ({ present: ids }));
}

export const joinTable = (world: World, me: Person, campaign: Campaign): void =>
  setPresent(world, campaign, me, true);

export const leaveTable = (world: World, me: Person, campaign: Campaign): void =>
  setPresent(world, campaign, me, false);

export function pingTable(
  world: World,
  me: Person,
  campaign: Campaign,
  place: { sceneId: string; x: number; y: number },
): void {
  tellAll(world, campaign, "campfire:ping", () => ({ userId: me.id, ...place }));
}
