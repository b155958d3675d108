/*
 * Shows the spell part of a character sheet and joins the picker to the sheet's editor. One editor
 * from useSheetEditor is shared by the numbers, the slots and the list, while the picker hands a
 * chosen spell back through add. Whether the picker is open is state of this section alone, and it
 * shows just while the sheet can be edited.
 */
import { useState } from "react";
import { Button } from "../../../foundation/controls/Button";
import { useCfStore } from "../../basics/cf";
import { useSheetEditor } from "../../basics/sheets/useSheetEditor";
import type { RollMode } from "../../rules/rollTexts";
import type { SheetSpell } from "../../rules/sheet";
import { Section } from "../Section";
import { addSpell } from "./listedSpells";
import { SpellPicker } from "./picker/SpellPicker";
import { SaveSpell } from "./SaveSpell";
import { SpellList } from "./SpellList";
import { SpellNumbers } from "./SpellNumbers";
import { SpellSlots } from "./SpellSlots";
import styles from "./SpellsSection.module.css";

interface Props {
  characterId: string;
  rollWith: RollMode;
  /** It has a tab for itself. */
  wide?: boolean;
}

/** What somebody casts, and with what. */
export function SpellsSection({ characterId, rollWith, wide = false }: Props) {
  const cf = useCfStore();
  const editor = useSheetEditor(characterId);
  const [isPicking, setPicking] = useState(false);
  const { canEdit, change } = editor;

  // addSpell returns a function from sheet to sheet, so change decides which sheet it is applied
  // to.
  function add(spell: SheetSpell): void {
    change(addSpell(spell));
    cf.getState().say(`${spell.name} added.`);
  }

  // A click's detail counts quick presses in a row. The second of a double click has 2 and is
  // ignored, so a double click leaves the picker open instead of opening and closing it; a press
  // by keyboard has 0 and passes.
  const opener = canEdit && (
    <Button
      look="quiet"
      small
      aria-expanded={isPicking}
      onClick={({ detail }) => detail < 2 && setPicking(!isPicking)}
    >
      + Add from the rules
    </Button>
  );
  return (
    <Section title="Spells" plain={wide} aside={opener}>
      {canEdit && isPicking && (
        <SpellPicker characterId={characterId} onPick={add} onClose={() => setPicking(false)} />
      )}
      <div className={wide ? styles.wide : styles.narrow}>
        <SpellNumbers characterId={characterId} editor={editor} rollWith={rollWith} />
        <SpellSlots characterId={characterId} editor={editor} />
      </div>
      <SpellList characterId={characterId} editor={editor} />
      {wide && canEdit && <SaveSpell characterId={characterId} />}
    </Section>
  );
}
