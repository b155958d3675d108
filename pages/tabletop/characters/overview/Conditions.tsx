import { useState } from "react";
import { Select } from "../../../foundation/controls/Select";
import { passFocusUp } from "../../../foundation/rows/passFocus";
import { toggled } from "../../../foundation/toggled";
import { useSheet, useSheetEditor } from "../../basics/sheets/useSheetEditor";
import { EXHAUSTION_LEVELS } from "../../rules/vocabulary";
import { Chip } from "../../table/Chip";
import { Section } from "../Section";
import styles from "./Conditions.module.css";
import { ALL_CONDITIONS, shortConditions } from "./conditionList";
import { DeathSaves } from "./DeathSaves";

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
      {shown.map(({ id, name }) => {
        const isOn = held.includes(id);
        return (
          <Chip
            key={id}
            isOn={isOn}
            disabled={!canEdit}
            onClick={() =>
              change((sheet) => ({ ...sheet, conditions: toggled(sheet.conditions, id, !isOn) }))
            }
          >
            {name}
          </Chip>
        );
      })}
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
        onChange={(next) => change((sheet) => ({ ...sheet, exhaustion: next }))}
      />
    </div>
  );
}
