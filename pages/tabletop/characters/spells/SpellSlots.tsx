import { memo } from "react";
import { type SheetEditor, useSheet } from "../../basics/sheets/useSheetEditor";
import type { SheetSlot } from "../../rules/sheet";
import styles from "./SpellSlots.module.css";
import { changeUsed, type SlotKind } from "./slots";

interface Props {
  characterId: string;
  editor: SheetEditor;
}

/** What is left for spells until the next rest. */
export function SpellSlots({ characterId, editor }: Props) {
  const slots = useSheet(characterId, ({ spellcasting }) => spellcasting.slots);
  const pact = useSheet(characterId, ({ spellcasting }) => spellcasting.pact);
  if (!pact && slots.every(({ max }) => max === 0)) {
    return (
      <p className={styles.hint}>
        No spell slots. A spellcasting class (Notes → Details) gives them by level.
      </p>
    );
  }
  return (
    <div className={styles.slots}>
      {slots.map((slot, at) => {
        const level = at + 1;
        return (
          <SlotRow key={level} kind={level} name={`Level ${level}`} slot={slot} editor={editor} />
        );
      })}
      {pact && <SlotRow kind="pact" name={`Pact (${pact.level})`} slot={pact} editor={editor} />}
    </div>
  );
}

interface RowProps {
  kind: SlotKind;
  name: string;
  slot: SheetSlot;
  editor: SheetEditor;
}

const SlotRow = memo(function SlotRow({ kind, name, slot, editor }: RowProps) {
  const { max, used } = slot;
  if (max === 0) return null;
  const isPact = kind === "pact";
  const each = isPact ? "Pact" : name;
  return (
    <div className={isPact ? styles.pact : styles.row}>
      <span>{name}</span>
      <fieldset aria-label={`${each} slots`}>
        {Array.from({ length: max }, (_, at) => at + 1).map((number) => (
          <Pip
            key={number}
            name={`${each} slot ${number}`}
            isUsed={number <= used}
            hasTip={!isPact}
            disabled={!editor.canEdit}
            onChange={(by) => editor.count(changeUsed(kind, by))}
          />
        ))}
      </fieldset>
      <small>
        {max - used} of {max} left{isPact && " · short rest"}
      </small>
    </div>
  );
});

interface PipProps {
  name: string;
  isUsed: boolean;
  hasTip: boolean;
  disabled: boolean;
  onChange: (by: 1 | -1) => void;
}

function Pip({ name, isUsed, hasTip, disabled, onChange }: PipProps) {
  const tip = isUsed ? "Used: tap to get it back" : "Tap to spend it";
  return (
    <button
      type="button"
      aria-label={isUsed ? `${name} used` : name}
      title={hasTip ? tip : undefined}
      data-used={isUsed}
      disabled={disabled}
      onClick={({ detail }) => detail < 2 && onChange(isUsed ? -1 : 1)}
    />
  );
}
