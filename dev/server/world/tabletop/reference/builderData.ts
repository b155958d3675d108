// The rules reference, in words of our own.
import type { SrdBuilderData } from "../../../../../pages/tabletop/rules/reference";
import {
  creditFor,
  isRulesSet,
  type RulesSet,
} from "../../../../../pages/tabletop/rules/rulesSets";
import { classesFor } from "./classes";
import { backgroundsFor, FEATS, SPECIES } from "./people";

/**
 * Picks the set of rules from a query and gathers the reference data for it. A missing or unknown
 * set counts as 2014; species and feats are the same whichever is picked.
 */
export const rulesIn = (query: URLSearchParams): RulesSet => {
  const rules = query.get("rules");
  return isRulesSet(rules) ? rules : "2014";
};

export const builderDataFor = (rules: RulesSet): SrdBuilderData => ({
  rules,
  credit: creditFor(rules),
  species: SPECIES,
  classes: classesFor(rules),
  backgrounds: backgroundsFor(rules),
  feats: FEATS,
});
