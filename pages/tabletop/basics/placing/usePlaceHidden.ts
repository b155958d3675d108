import { nothing } from "../../../../bridge/shape";
import { type CfContextValue, useCf, useCfStore } from "../cf";
import { cf as api } from "../client";

export const placesHidden = ({ t }: Pick<CfContextValue, "t">): boolean =>
  t.campaign.settings.placeHidden === true;

/** Whether what the game master adds to the map is hidden from the players, and how to change that. */
export function usePlaceHidden() {
  const cf = useCfStore();
  const isHidden = useCf(placesHidden);

  function set(placeHidden: boolean): void {
    const { ctl, say } = cf.getState();
    const settings = { placeHidden };
    void ctl.change(
      "campaign",
      {
        show: ({ campaign, ...t }) => ({
          ...t,
          campaign: { ...campaign, settings: { ...campaign.settings, ...settings } },
        }),
        send: () => api.patch(`/campfire/campaigns/${ctl.campaignId}`, nothing, { settings }),
      },
      say,
    );
  }
  return [isHidden, set] as const;
}
