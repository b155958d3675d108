// The categories that I have folded, in each constellation.

import { useReducer } from "react";
import { readStored, writeStored } from "../../../foundation/storage";
import { toggled } from "../../../foundation/toggled";
import { useAfterChange } from "../../../foundation/useAfterChange";

const keyOf = (constellationId: string) => `cx-collapsed:${constellationId}`;

function readCollapsed(constellationId: string): string[] {
  const stored = readStored(keyOf(constellationId));
  return Array.isArray(stored) ? stored.filter((id) => typeof id === "string") : [];
}

/** Their ids, and what folds or unfolds one. */
export function useFolding(constellationId: string) {
  const [folded, toggle] = useReducer(
    (ids: readonly string[], id: string) => toggled(ids, id),
    constellationId,
    readCollapsed,
  );
  useAfterChange(folded, (isFirst) => {
    if (!isFirst) writeStored(keyOf(constellationId), folded);
  });
  return [folded, toggle] as const;
}
