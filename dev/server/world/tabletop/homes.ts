// The campaigns of a group or a voice nebula, as its start board lists them.
import type { CampaignSummary, HomeCampaigns } from "../../../../bridge/records/tabletop/Campaign";
import type { Chat } from "../chats/chat";
import type { Person } from "../people";
import type { World } from "../world";
import { type Campaign, campaigns, membersOf, roleOf, whyNot } from "./campaign";
import { lineOf } from "./characters";

function summaryFor(campaign: Campaign, me: Person): CampaignSummary {
  const { id, name, openInCallId, updatedAt, characters } = campaign;
  const mine = [...characters.values()].find(({ ownerId }) => ownerId === me.id);
  return {
    id,
    name,
    myRole: roleOf(campaign, me),
    openInCallId,
    updatedAt,
    myCharacter: mine
      ? {
          id: mine.id,
          name: mine.name,
          portraitFileId: mine.portraitFileId,
          line: lineOf(mine.sheet),
        }
      : null,
  };
}

export function campaignsIn(world: World, me: Person, chat: Chat): HomeCampaigns {
  const why = whyNot(world, me, chat);
  return {
    campaigns: [...campaigns(world).values()]
      .filter((campaign) => campaign.chat === chat && membersOf(campaign).includes(me))
      .map((campaign) => summaryFor(campaign, me)),
    canCreate: why === undefined,
    why,
  };
}
