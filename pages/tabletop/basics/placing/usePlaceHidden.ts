import { changeCampaign } from "../actions/campaign";
import { type CfContextValue, useCf, useCfStore } from "../cf";

export const placesHidden = ({ t }: Pick<CfContextValue, "t">): boolean =>
  t.campaign.settings.placeHidden === true;

/** Whether what the game master adds to the map is hidden from the players, and how to change that. */
export function usePlaceHidden() {
  const cf = useCfStore();
  const isHidden = useCf(placesHidden);
  const set = (placeHidden: boolean) => void changeCampaign(cf, { settings: { placeHidden } });
  return [isHidden, set] as const;
}
