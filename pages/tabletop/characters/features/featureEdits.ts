import type { SheetChange } from "../../basics/sheets/edits";
import { keysOf } from "../../basics/sheets/patch";
import type { SheetFeature } from "../../rules/sheet";

/** As the card of a feature has it. */
export const FEATURE_NAME_MAX = 100;

/** These tell them apart even where an id stands twice on the sheet. */
export const featureKeys = (features: readonly SheetFeature[]): string[] =>
  keysOf(features, ({ id }) => id);

/** Null takes it away. One that has gone meanwhile stays so. */
export const changeFeature =
  (key: string, change: (feature: SheetFeature) => SheetFeature | null): SheetChange =>
  ({ features, ...sheet }) => {
    const at = featureKeys(features).indexOf(key);
    const feature = features[at];
    if (!feature) return null;
    const next = change(feature);
    return { ...sheet, features: next ? features.with(at, next) : features.toSpliced(at, 1) };
  };
