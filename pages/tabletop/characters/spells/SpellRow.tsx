import { memo, useRef } from "react";
import { useBusy } from "../../../foundation/answers/useBusy";
import { Button } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { reveal } from "../../../foundation/reveal";
import { passFocusOn, passFocusUp } from "../../../foundation/rows/passFocus";
import { useAfterChange } from "../../../foundation/useAfterChange";
import { useCfStore } from "../../basics/cf";
import type { SheetEditor } from "../../basics/sheets/useSheetEditor";
import type { SheetSpell } from "../../rules/sheet";
import { spellLevelName } from "../../rules/spells";
import { InWords } from "../InWords";
import { castSpell } from "./castSpell";
import { changeSpell } from "./listedSpells";
import { SpellEdit } from "./SpellEdit";
import styles from "./SpellRow.module.css";
import { spellLine } from "./spellLine";

interface Props {
  characterId: string;
  spellKey: string;
  spell: SheetSpell;
  editor: SheetEditor;
  isOpen: boolean;
  onToggle: (key: string) => void;
}

export const SpellRow = memo(function SpellRow(props: Props) {
  const { characterId, spellKey, spell, editor, isOpen, onToggle } = props;
  const { name, level, concentration, notes } = spell;
  const row = useRef<HTMLLIElement>(null);
  // With another level, it has gone to another place of the list.
  useAfterChange(level, (isFirst) => !isFirst && isOpen && reveal(row.current));
  return (
    <li ref={row} className={styles.row}>
      <span role="img" aria-label={spellLevelName(level)} className={styles.level}>
        {level || "C"}
      </span>
      <div className={styles.words}>
        <p>
          <strong>
            <EmojiText text={name} />
          </strong>
          {concentration && <em>Concentration</em>}
        </p>
        <small>{spellLine(spell) || spellLevelName(level)}</small>
        {notes && (
          <p className={styles.notes}>
            <EmojiText text={notes} />
          </p>
        )}
      </div>
      <div className={styles.buttons}>
        {editor.canEdit && (
          <Button
            look="quiet"
            small
            aria-expanded={isOpen}
            onClick={({ detail }) => detail < 2 && onToggle(spellKey)}
          >
            <InWords name={`Change ${name}`}>
              <span>Edit</span>
            </InWords>
          </Button>
        )}
        <CastButton {...{ characterId, spellKey, spell }} disabled={!editor.canEdit} />
      </div>
      {editor.canEdit && isOpen && (
        <SpellEdit
          spell={spell}
          onChange={(changes) => editor.change(changeSpell(spellKey, changes))}
          onRemove={(button) => {
            passFocusUp(button);
            passFocusOn(button);
            onToggle(spellKey);
            editor.change(changeSpell(spellKey, null));
          }}
        />
      )}
    </li>
  );
});

type CastProps = Pick<Props, "characterId" | "spellKey" | "spell"> & { disabled: boolean };

function CastButton({ characterId, spellKey, spell: { name, roll }, disabled }: CastProps) {
  const cf = useCfStore();
  const [busy, run] = useBusy();
  return (
    <button
      type="button"
      aria-disabled={busy}
      disabled={disabled}
      className={styles.cast}
      onClick={({ detail }) => detail < 2 && void run(() => castSpell(cf, characterId, spellKey))}
    >
      <InWords name={roll ? `Cast ${name}, rolls ${roll}` : `Cast ${name}`}>
        <span>Cast{roll && ` · ${roll}`}</span>
      </InWords>
    </button>
  );
}
