// The two sets of 5e rules, and who is thanked for them.

const RULES_SETS = ["2014", "2024"] as const;
export type RulesSet = (typeof RULES_SETS)[number];

export const RULES_LABEL: Record<RulesSet, string> = {
  "2014": "5e, 2014 rules",
  "2024": "5e, 2024 rules",
};

const SRD_CREDIT_2014 =
  "Includes material from the System Reference Document 5.1 by Wizards of the Coast LLC, licensed under CC BY 4.0.";
export const SRD_CREDIT_2024 =
  "Includes material from the System Reference Document 5.2 by Wizards of the Coast LLC, licensed under CC BY 4.0.";
/** Where no campaign says which of the two. */
export const SRD_CREDIT_ANY =
  "Includes material from the System Reference Documents 5.1 and 5.2 by Wizards of the Coast LLC, licensed under CC BY 4.0.";

export const isRulesSet = (value: unknown): value is RulesSet =>
  RULES_SETS.includes(value as RulesSet);

/** Those by which a campaign plays, going by its settings. */
export const rulesOf = (settings?: { rules?: unknown } | null): RulesSet =>
  isRulesSet(settings?.rules) ? settings.rules : "2014";

export const creditFor = (rules: unknown): string =>
  rules === "2024" ? SRD_CREDIT_2024 : SRD_CREDIT_2014;
