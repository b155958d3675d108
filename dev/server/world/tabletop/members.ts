// Who comes to a campaign, who is at its table, and who loses it.
import type { TableRole } from "../../../../bridge/records/tabletop/Campaign";
import type { TableMember } from "../../../../bridge/records/tabletop/TableState";
import type { Chat } from "../chats/chat";
import { SECOND_MS } from "../clock";
import { type Person, userOf } from "../people";
import { forbidden, notFound } from "../refusal";
import type { World } from "../world";
import {
  type Campaign,
  campaigns,
  checkRuns,
  isMember,
  membersOf,
  roleOf,
  tell,
  tellAll,
} from "./campaign";
import { endSpotlightOn } from "./cues";

/** An open table says every half a minute that it is there. One whose line has dropped says nothing. */
const GONE_MS = 75 * SECOND_MS;

export const tableMembers = (campaign: Campaign, me: Person): TableMember[] =>
  membersOf(campaign).map((member) => ({
    userId: member.id,
    role: roleOf(campaign, member),
    user: userOf(member, me),
  }));

const tellMembers = (world: World, campaign: Campaign) =>
  tellAll(world, campaign, "campfire:members", (member) => ({
    members: tableMembers(campaign, member),
  }));

function tellPresent(world: World, campaign: Campaign): void {
  const present = [...campaign.present.keys()].map(({ id }) => id);
  tellAll(world, campaign, "campfire:presence", () => ({ present }));
}

export function joinTable(world: World, me: Person, campaign: Campaign): void {
  const { present } = campaign;
  const forget = present.get(me);
  forget?.();
  const leave = () => leaveTable(world, me, campaign);
  present.set(me, world.clock.at(world.clock.stamp(GONE_MS), leave));
  if (forget) return;
  // They may have come to the chat after the others had loaded the table.
  tellMembers(world, campaign);
  tellPresent(world, campaign);
}

export function leaveTable(world: World, me: Person, campaign: Campaign): void {
  campaign.present.get(me)?.();
  if (campaign.present.delete(me)) tellPresent(world, campaign);
}

/** They hear it as the last of this campaign; the others go on without them. */
function takeTableFrom(world: World, campaign: Campaign, person: Person, news: string): void {
  if (campaign.openInCallId) tell(world, campaign, person, "campfire:closed");
  tell(world, campaign, person, news);
  leaveTable(world, person, campaign);
  endSpotlightOn(world, campaign, person);
  tellMembers(world, campaign);
}

/** Until they are let back in. */
export function removePlayer(world: World, campaign: Campaign, person: Person): void {
  if (person === campaign.gm) throw forbidden("The game master can't be removed.");
  if (!isMember(campaign, person)) return;
  campaign.removed.add(person);
  campaign.coGms.delete(person);
  takeTableFrom(world, campaign, person, "campfire:removed");
}

/** Whoever it is sees another table from now on, and loads that. */
export function setRole(
  world: World,
  me: Person,
  campaign: Campaign,
  person: Person,
  role: TableRole,
): void {
  checkRuns(campaign, me);
  if (person === campaign.gm) throw forbidden("Whoever began the campaign stays its game master.");
  if (!isMember(campaign, person)) throw notFound("They aren't at this table.");
  if (role === "gm") campaign.coGms.add(person);
  else campaign.coGms.delete(person);
  tellMembers(world, campaign);
  tell(world, campaign, person, "campfire:state", { reason: "role" });
}

export function letBackIn(world: World, campaign: Campaign, person: Person): void {
  if (campaign.removed.delete(person)) tellMembers(world, campaign);
}

/** They have just lost their seat in the chat: their tables look again, and find nothing. */
export function leaveTablesOf(world: World, chat: Chat, person: Person): void {
  for (const campaign of campaigns(world).values())
    if (campaign.chat === chat && !campaign.removed.has(person))
      takeTableFrom(world, campaign, person, "campfire:state");
}
