import { memo, useRef } from "react";
import { useBusy } from "../../../foundation/answers/useBusy";
import { Button } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { reveal } from "../../../foundation/reveal";
import { passFocusOn } from "../../../foundation/rows/passFocus";
import { useAfterChange } from "../../../foundation/useAfterChange";
import { useCfStore } from "../../basics/cf";
import type { SheetEditor } from "../../basics/sheets/useSheetEditor";
import type { SheetSpell } from "../../rules/sheet";
import { castSpell } from "./castSpell";
import { changeSpell, removeSpell } from "./listedSpells";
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

const levelName = (level: number) => (level === 0 ? "Cantrip" : `Level ${level}`);

/** Words of a button that are no part of its name are drawn by their style. */
export const SpellRow = memo(function SpellRow(props: Props) {
  const { characterId, spellKey, spell, editor, isOpen, onToggle } = props;
  const { name, level, concentration, notes } = spell;
  const row = useRef<HTMLLIElement>(null);
  // With another level, it has gone to another place of the list.
  useAfterChange(level, (isFirst) => !isFirst && isOpen && reveal(row.current));
  return (
    <li ref={row} className={styles.row}>
      <span role="img" aria-label={levelName(level)} className={styles.level}>
        {level || "C"}
      </span>
      <div className={styles.words}>
        <p>
          <strong>
            <EmojiText text={name} />
          </strong>
          {concentration && <em>Concentration</em>}
        </p>
        <small>{spellLine(spell) || levelName(level)}</small>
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
            aria-label={`Change ${name}`}
            aria-expanded={isOpen}
            onClick={({ detail }) => detail < 2 && onToggle(spellKey)}
          >
            <span data-word="Edit" />
          </Button>
        )}
        <CastButton {...{ characterId, spellKey, spell }} disabled={!editor.canEdit} />
      </div>
      {editor.canEdit && isOpen && (
        <SpellEdit
          spell={spell}
          onChange={(changes) => editor.change(changeSpell(spellKey, changes))}
          onRemove={(button) => {
            passFocusOn(button);
            onToggle(spellKey);
            editor.change(removeSpell(spellKey));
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
      aria-label={roll ? `Cast ${name}, rolls ${roll}` : `Cast ${name}`}
      aria-disabled={busy}
      disabled={disabled}
      data-dice={roll}
      className={styles.cast}
      onClick={({ detail }) => detail < 2 && void run(() => castSpell(cf, characterId, spellKey))}
    >
      Cast
    </button>
  );
}
