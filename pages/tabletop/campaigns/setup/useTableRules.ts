import type { CampaignSettings } from "../../../../bridge/records/tabletop/Campaign";
import { changeCampaign } from "../../basics/actions/campaign";
import { useCf, useCfStore } from "../../basics/cf";
import { useForm } from "../../basics/useForm";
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
  const form = useForm(kept, `rules ${cf.getState().ctl.campaignId}`);
  const { fields, change, begin, isWritten } = form;

  async function save(): Promise<boolean> {
    const isSaved = await changeCampaign(cf, { settings: fields });
    if (isSaved) form.forget(fields);
    return isSaved;
  }

  return { fields, change, save, begin, isWritten };
}

export type TableRulesDraft = ReturnType<typeof useTableRules>;
