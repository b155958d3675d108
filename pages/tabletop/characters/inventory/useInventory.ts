import { useCallback, useEffect, useState } from "react";
import { useCfStore } from "../../basics/cf";
import { useSheetEditor } from "../../basics/sheets/useSheetEditor";
import { SHEET_LIMITS } from "../../rules/sheet";
import { addItem, type ItemStep, withStep } from "./carrying";
import type { NewItem } from "./newItems";

const NOTE_MS = 6000;

export function useInventory(characterId: string) {
  const cf = useCfStore();
  const { canEdit, lockedField, change } = useSheetEditor(characterId);
  const [note, setNote] = useState<{ was: number } | null>(null);
  useEffect(() => {
    if (!note) return;
    const clearing = setTimeout(() => setNote(null), NOTE_MS);
    return () => clearTimeout(clearing);
  }, [note]);

  const take = useCallback(
    (step: ItemStep) =>
      change((sheet) => {
        const next = withStep(sheet, step, lockedField);
        if (next && next.ac !== sheet.ac) setNote({ was: sheet.ac });
        return next;
      }),
    [change, lockedField],
  );

  return {
    canEdit,
    take,
    /** The armor class before things were worn otherwise, for a moment. */
    acBefore: note?.was,
    /** False when there is no room for it. */
    add({ item, attacks }: NewItem): boolean {
      let isFull = false;
      take((sheet) => {
        isFull = sheet.inventory.length >= SHEET_LIMITS.items;
        return isFull ? null : addItem(item, attacks)(sheet);
      });
      if (isFull) cf.getState().say(`A sheet has room for ${SHEET_LIMITS.items} items.`);
      return !isFull;
    },
  };
}
