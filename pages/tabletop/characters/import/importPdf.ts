import { loadBuilder } from "../../basics/reference";
import { sheetFromPdfFields } from "../../rules/pdfSheet";
import type { RulesSet } from "../../rules/rulesSets";
import { type Draft, notInRules } from "./draft";
import { matchItems, matchSpells } from "./matching";
import { readPdfFields } from "./readPdfFields";

interface Progress {
  /** Hears what is done now. */
  onStep: (step: string) => void;
  isWanted: () => boolean;
}

/** Null when the PDF has no form fields. Fails when it can't be read. */
export async function importPdf(
  file: File,
  rules: RulesSet,
  { onStep, isWanted }: Progress,
): Promise<Draft | null> {
  onStep("Reading the PDF…");
  const [fields, data] = await Promise.all([readPdfFields(file), loadBuilder(rules)]);
  if (fields.size === 0) return null;
  const { name, sheet, found, missing, spellNames } = sheetFromPdfFields(fields, rules, data);

  onStep("Matching spells to the rules…");
  const { spells, unmatched } = await matchSpells(rules, spellNames, isWanted);
  onStep("Matching items to the rules…");
  const inventory = await matchItems(rules, sheet, isWanted);
  return {
    name,
    sheet: { ...sheet, inventory, spellcasting: { ...sheet.spellcasting, spells } },
    found,
    missing: [...missing, ...notInRules(unmatched)],
    source: file.name,
  };
}
