import { type ComponentProps, useState } from "react";
import { Select } from "../../../foundation/controls/Select";
import { passFocusUp } from "../../../foundation/rows/passFocus";
import { toggled } from "../../../foundation/toggled";
import { type SheetEditor, useSheet, useSheetEditor } from "../../basics/sheets/useSheetEditor";
import { type Condition, EXHAUSTION_LEVELS } from "../../rules/vocabulary";
import { Chip } from "../../table/Chip";
import { Section } from "../Section";
import styles from "./Conditions.module.css";
import { ALL_CONDITIONS, shortConditions } from "./conditionList";
import { DeathSaves } from "./DeathSaves";
import { useFocusUpAtEnd } from "./useFocusUpAtEnd";

interface Props {
  characterId: string;
}

export const Conditions = ({ characterId }: Props) => (
  <Section title="Conditions">
    <ConditionChips characterId={characterId} />
    <DeathSaves characterId={characterId} />
  </Section>
);

function ConditionChips({ characterId }: Props) {
  const { canEdit, change } = useSheetEditor(characterId);
  const held = useSheet(characterId, ({ conditions }) => conditions);
  const [showsAll, setShowsAll] = useState(false);
  const shown = showsAll ? ALL_CONDITIONS : shortConditions(held);
  return (
    <fieldset aria-label="Conditions" tabIndex={-1} className={styles.chips}>
      {shown.map(({ id, name }) => (
        <ConditionChip key={id} isOn={held.includes(id)} disabled={!canEdit} {...{ id, change }}>
          {name}
        </ConditionChip>
      ))}
      {showsAll ? (
        <ExhaustionField characterId={characterId} />
      ) : (
        <>
          <button
            type="button"
            aria-expanded={false}
            className={styles.more}
            onClick={({ currentTarget }) => {
              passFocusUp(currentTarget);
              setShowsAll(true);
            }}
          >
            {/* With the levels of exhaustion. */}+ {ALL_CONDITIONS.length - shown.length + 1} more
          </button>
          <ExhaustionChip characterId={characterId} />
        </>
      )}
    </fieldset>
  );
}

interface ChipProps extends Pick<ComponentProps<typeof Chip>, "isOn" | "disabled" | "children"> {
  id: Condition;
  change: SheetEditor["change"];
}

function ConditionChip({ id, change, ...chip }: ChipProps) {
  // A rare one goes with its condition.
  const ref = useFocusUpAtEnd<HTMLButtonElement>();
  return (
    <Chip
      ref={ref}
      onClick={() =>
        change((sheet) => ({ ...sheet, conditions: toggled(sheet.conditions, id, !chip.isOn) }))
      }
      {...chip}
    />
  );
}

function ExhaustionChip({ characterId }: Props) {
  const exhaustion = useSheet(characterId, (sheet) => sheet.exhaustion);
  return exhaustion > 0 && <span className={styles.exhaustion}>Exhaustion {exhaustion}</span>;
}

const LEVELS = [
  { value: 0, label: "None" },
  ...EXHAUSTION_LEVELS.map((effect, at) => ({ value: at + 1, label: `${at + 1}: ${effect}` })),
];

function ExhaustionField({ characterId }: Props) {
  const { canEdit, change } = useSheetEditor(characterId);
  const exhaustion = useSheet(characterId, (sheet) => sheet.exhaustion);
  return (
    <div className={styles.field}>
      <span>Exhaustion</span>
      <Select
        aria-label="Exhaustion level"
        disabled={!canEdit}
        options={LEVELS}
        value={exhaustion}
        actsAtOnce
        onChange={(next) => change((sheet) => ({ ...sheet, exhaustion: next }))}
      />
    </div>
  );
}
