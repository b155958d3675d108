import { useCallback, useMemo, useState } from "react";
import { type SheetEditor, useSheet } from "../../basics/sheets/useSheetEditor";
import { byLevel } from "./listedSpells";
import styles from "./SpellList.module.css";
import { SpellRow } from "./SpellRow";

interface Props {
  characterId: string;
  editor: SheetEditor;
}

export function SpellList({ characterId, editor }: Props) {
  const spells = useSheet(characterId, ({ spellcasting }) => spellcasting.spells);
  const listed = useMemo(() => byLevel(spells), [spells]);
  const [openKey, setOpenKey] = useState<string | null>(null);
  const toggle = useCallback((key: string) => {
    setOpenKey((open) => (open === key ? null : key));
  }, []);
  return (
    <ul aria-label="Spells" tabIndex={-1} className={styles.list}>
      {listed.length === 0 && <li className={styles.hint}>No spells yet.</li>}
      {listed.map(([key, spell]) => (
        <SpellRow
          key={key}
          characterId={characterId}
          spellKey={key}
          spell={spell}
          editor={editor}
          isOpen={key === openKey}
          onToggle={toggle}
        />
      ))}
    </ul>
  );
}
