// The list of house rules while somebody writes it.
import { useEffect, useEffectEvent } from "react";
import { tellOvertaken, useDraft } from "../../../foundation/answers/drafts";
import { isEqual } from "../../../foundation/answers/reuse";
import { useConstellation, useHere } from "../../basics/here";
import { adminApi } from "../basics/adminApi";
import { useChanges } from "../basics/changes";

/** Empty while its rule is still to be written. */
interface RuleRow {
  id: number;
  text: string;
  isNew?: boolean;
}

const rowsOf = (rules: readonly string[]): RuleRow[] => rules.map((text, id) => ({ id, text }));

/** As the server keeps them. */
const rulesIn = (rows: readonly RuleRow[]) =>
  rows.map(({ text }) => text.trim()).filter((text) => text !== "");

interface Draft {
  rows: readonly RuleRow[];
  /** The rules that it began with, or was saved as. */
  from: readonly string[];
}

/** Until a rule has been touched, the list follows what others change. */
export function useRules() {
  const { constellationId } = useHere();
  const { run } = useChanges();
  const rules = useConstellation((detail) => detail.rules);
  const written = useDraft<{ draft: Draft | null }>({ draft: null }, `rules of ${constellationId}`);
  const { draft } = written.fields;
  const isMine = draft && !isEqual(rulesIn(draft.rows), draft.from);
  const rows = draft && (isMine || isEqual(draft.from, rules)) ? draft.rows : rowsOf(rules);
  const edit = (next: readonly RuleRow[]) => written.change({ draft: { rows: next, from: rules } });
  const isChanged = !isEqual(rulesIn(rows), rules);
  const compare = useEffectEvent(() => {
    if (draft && isMine)
      tellOvertaken({ rules: rulesIn(draft.rows) }, { rules: draft.from }, { rules });
  });
  // After a maintenance pause, or refused after its writer had left.
  useEffect(() => compare(), []);

  return {
    rows,
    isChanged,
    isWritten: isChanged && written.isWritten,
    write: (id: number, text: string) =>
      edit(rows.map((row) => (row.id === id ? { ...row, text } : row))),
    add: () =>
      edit([...rows, { id: 1 + Math.max(-1, ...rows.map(({ id }) => id)), text: "", isNew: true }]),
    remove: (id: number) => edit(rows.filter((row) => row.id !== id)),
    /** Tells whether it has worked. */
    save: (): Promise<boolean> => {
      const sent = rulesIn(rows);
      const saving = run(() => adminApi.update(constellationId, { rules: sent }));
      return written.whileSending(
        saving.then((isSaved) => {
          // The rows stay the same, for whoever is in one of them.
          if (isSaved)
            written.change(({ draft }) => ({ draft: draft && { ...draft, from: sent } }));
          return isSaved;
        }),
      );
    },
  };
}
