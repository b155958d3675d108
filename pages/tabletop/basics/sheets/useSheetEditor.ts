import { useEffect, useMemo } from "react";
import type { Character } from "../../../../bridge/records/tabletop/Character";
import type { CharacterSheet } from "../../rules/sheet";
import { type CfContextValue, useCf, useCfStore } from "../cf";
import { api } from "../client";
import { character as readCharacter } from "../shapes/character";
import { withCharacter } from "../steps";
import type { SheetChange } from "./openEdits";
import { characterBy, sheetBy } from "./sheetOf";

/** Draws again only when what is picked has changed. */
export const useSheet = <Picked>(id: string, pick: (sheet: CharacterSheet) => Picked): Picked =>
  useCf(({ t }) => pick(sheetBy(t, id)));

type CharacterFields = Partial<Pick<Character, "name" | "portraitFileId" | "ddbUrl">>;

export interface SheetEditor {
  /** I am the game master, or play this character. */
  canEdit: boolean;
  /** The game master keeps armor class and most hit points from me. */
  lockedField: boolean;
  /**
   * Shows at once, and is written a moment after the last change. Makes the next sheet of the newest one,
   * which may have changed since the screen was drawn.
   */
  change: (change: SheetChange) => void;
  /** The same for what goes by the numbers that are there: it is made anew until it is written. */
  count: (change: SheetChange) => void;
  /** Writes what waits. False when that failed: then whatever builds on it stops. */
  flush: () => Promise<boolean>;
  /** For what is no part of the sheet. Null when it was refused. */
  patchChar: (fields: CharacterFields) => Promise<Character | null>;
}

const canEditBy = ({ t, me, isGm }: CfContextValue, id: string): boolean =>
  isGm || characterBy(t, id)?.ownerId === me.id;

export function useSheetEditor(id: string): SheetEditor {
  const cf = useCfStore();
  const canEdit = useCf((table) => canEditBy(table, id));
  const lockedField = useCf((table) => !table.isGm && sheetBy(table.t, id).locked);
  return useMemo(() => {
    const { ctl, say } = cf.getState();
    return {
      canEdit,
      lockedField,
      change: (change) => ctl.sheets.change(id, change, say),
      count: (change) => ctl.sheets.count(id, change, say),
      flush: () => ctl.sheets.flush(id),
      async patchChar(fields) {
        const answer = await ctl.change<Character>(
          `character ${id}`,
          {
            show: (t) => ({
              ...t,
              characters: t.characters.map((each) =>
                each.id === id ? { ...each, ...fields } : each,
              ),
            }),
            send: () => api.patch(`/campfire/characters/${id}`, readCharacter, fields),
            take: withCharacter,
          },
          say,
        );
        return answer?.ok ? answer.data : null;
      },
    };
  }, [cf, id, canEdit, lockedField]);
}

/** For the screen that shows a sheet: what still waits is written when it closes, with the last words of its fields. */
export function useWritesAtEnd(id: string): void {
  const cf = useCfStore();
  useEffect(
    () => () =>
      queueMicrotask(() => {
        void cf.getState().ctl.sheets.flush(id);
      }),
    [cf, id],
  );
}
