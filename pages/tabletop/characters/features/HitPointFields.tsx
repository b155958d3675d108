import { useSheet, useSheetEditor } from "../../basics/sheets/useSheetEditor";
import { NumField } from "./fields";

const MOST = 99_999;

/** Nobody has more of them than their most. */
export function HitPointFields({ characterId }: { characterId: string }) {
  const { canEdit, lockedField, change, count } = useSheetEditor(characterId);
  const { max, current } = useSheet(characterId, ({ hp }) => hp);
  return (
    <>
      <NumField
        label="Most hit points"
        min={0}
        max={MOST}
        disabled={!canEdit || lockedField}
        value={max}
        onChange={(next) =>
          count(({ hp, ...sheet }) => ({
            ...sheet,
            hp: { ...hp, max: next, current: Math.min(hp.current, next) },
          }))
        }
      />
      <NumField
        label="Current hit points"
        min={0}
        max={max}
        disabled={!canEdit}
        value={current}
        onChange={(next) =>
          change(({ hp, ...sheet }) => ({
            ...sheet,
            hp: { ...hp, current: Math.min(next, hp.max) },
          }))
        }
      />
    </>
  );
}
