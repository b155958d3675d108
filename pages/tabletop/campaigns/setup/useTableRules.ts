import type { CampaignSettings } from "../../../../bridge/records/tabletop/Campaign";
import { useDraft } from "../../../foundation/answers/drafts";
import { changeCampaign } from "../../basics/actions/campaign";
import { useCf, useCfStore } from "../../basics/cf";
import { rulesOf } from "../../rules/rulesSets";

/** Those of the wizard, as the table plays by them. What only the server has a first value for may be absent. */
const inForce = (settings: CampaignSettings): CampaignSettings => ({
  gmApprovesDamage: settings.gmApprovesDamage,
  showMonsterHp: settings.showMonsterHp,
  diceVisibility: settings.diceVisibility,
  rules: rulesOf(settings),
  moveOnTurn: settings.moveOnTurn === true,
  leveling: settings.leveling ?? "milestone",
  diagonal: settings.diagonal ?? "5",
});

/** How the game is played. Nothing of it counts before it is saved. */
export function useTableRules() {
  const cf = useCfStore();
  const kept = inForce(useCf(({ t }) => t.campaign.settings));
  const draft = useDraft(kept, `rules ${cf.getState().ctl.campaignId}`);
  return { ...draft, save: () => changeCampaign(cf, { settings: draft.fields }) };
}

export type TableRulesDraft = ReturnType<typeof useTableRules>;
