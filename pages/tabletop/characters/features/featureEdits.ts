import { changeEntry } from "../../basics/sheets/entries";
import type { SheetChange } from "../../basics/sheets/openEdits";
import type { SheetFeature } from "../../rules/sheet";

/** As the card of a feature has it. */
export const FEATURE_NAME_MAX = 100;

export const changeFeature =
  (key: string, change: (feature: SheetFeature) => SheetFeature | null): SheetChange =>
  (sheet) => ({ ...sheet, features: changeEntry(sheet.features, key, change) });
