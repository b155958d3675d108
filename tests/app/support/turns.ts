import type { Server } from "../../../dev/server/server";
import type { Campaign } from "../../../dev/server/world/tabletop/campaign";

/** A fight that has come to the turn of this one. */
export function giveTurn(server: Server, campaign: Campaign, name: string): void {
  server.startFight(campaign.gm, campaign);
  const fighter = campaign.fight?.entries.find((each) => each.name === name);
  if (!fighter) throw new Error(`${name} isn't in the fight`);
  while (campaign.fight?.current !== fighter.tokenId)
    server.stepFight(campaign.gm, campaign, { op: "next" });
}
