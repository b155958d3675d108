// The campaigns of a group or a voice nebula, as its start board lists them.
import type { CampaignSummary, HomeCampaigns } from "../../../../bridge/records/tabletop/Campaign";
import { type Chat, chatFor } from "../chats/chat";
import type { Person } from "../people";
import { notFound } from "../refusal";
import type { World } from "../world";
import { type Campaign, campaignsOf, constellationOf, homeOf, roleOf, whyNot } from "./campaign";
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

/** Where people may meet at a table: the chat of a group, or that of a voice nebula. */
export function homeFor(world: World, me: Person, kind: string, id: string): Chat {
  const chat = chatFor(world, me, id);
  const isVoice = constellationOf(world, chat)?.nebulas.some(
    (nebula) => nebula.chat === chat && nebula.kind === "voice",
  );
  if (homeOf(chat).kind !== kind || isVoice === false) throw notFound("There are no tables here.");
  return chat;
}

export function campaignsIn(world: World, me: Person, chat: Chat): HomeCampaigns {
  const why = whyNot(world, me, chat);
  return {
    campaigns: campaignsOf(world, me)
      .filter((campaign) => campaign.chat === chat)
      .map((campaign) => summaryFor(campaign, me)),
    canCreate: why === undefined,
    why,
  };
}
