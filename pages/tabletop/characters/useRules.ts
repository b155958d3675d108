import { useCf } from "../basics/cf";
import { sheetBy } from "../basics/sheets/sheetOf";
import { type RulesSet, rulesOf } from "../rules/rulesSets";

/** Those that a character was made by, else those of the campaign. */
export const useRules = (characterId: string): RulesSet =>
  useCf(({ t }) => sheetBy(t, characterId).rules ?? rulesOf(t.campaign.settings));
