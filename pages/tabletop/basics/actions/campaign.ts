import type { Campaign, CampaignSettings } from "../../../../bridge/records/tabletop/Campaign";
import { nothing } from "../../../../bridge/shape";
import type { Cf } from "../cf";
import { api } from "../client";

/** Its name and the rules of its table. Settings that are not named stay as the server has them. */
export async function changeCampaign(
  cf: Cf,
  changes: { name?: string; settings?: CampaignSettings },
): Promise<boolean> {
  const { ctl, say } = cf.getState();
  const changed = (campaign: Campaign): Campaign => ({
    ...campaign,
    ...changes,
    settings: { ...campaign.settings, ...changes.settings },
  });
  const answer = await ctl.change(
    "campaign",
    {
      show: (t) => ({ ...t, campaign: changed(t.campaign) }),
      send: () => api.patch(`/campfire/campaigns/${ctl.campaignId}`, nothing, changes),
    },
    say,
  );
  return answer?.ok === true;
}
