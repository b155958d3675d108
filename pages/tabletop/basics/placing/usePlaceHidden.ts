import { nothing } from "../../../../bridge/shape";
import { useCf, useCfStore } from "../cf";
import { cf as api } from "../client";

/** Whether what the game master adds to the map is hidden from the players, and how to change that. */
export function usePlaceHidden() {
  const cf = useCfStore();
  const isHidden = useCf(({ t }) => t.campaign.settings.placeHidden === true);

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
