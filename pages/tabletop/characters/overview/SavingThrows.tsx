import { useState } from "react";
import { type SheetEditor, useSheet, useSheetEditor } from "../../basics/sheets/useSheetEditor";
import { signed } from "../../basics/signed";
import { saveBonus } from "../../rules/numbers";
import { ABILITIES, ABILITY_NAMES, type Ability } from "../../rules/vocabulary";
import { EditToggle } from "../EditToggle";
import { Section } from "../Section";
import { CheckRow } from "./CheckRow";
import type { OverviewProps } from "./Overview";
import styles from "./Rows.module.css";

interface RowProps extends OverviewProps {
  ability: Ability;
  /** Given while it is being changed. */
  change: SheetEditor["change"] | null;
}

export function SavingThrows(props: OverviewProps) {
  const { canEdit, change } = useSheetEditor(props.characterId);
  const [isEditing, setEditing] = useState(false);
  const edit = canEdit && isEditing ? change : null;
  return (
    <Section
      title="Saving throws"
      aside={
        canEdit && <EditToggle on={isEditing} set={setEditing} what="saving throw proficiencies" />
      }
    >
      <ul className={styles.saves} data-editing={edit !== null}>
        {ABILITIES.map((ability) => (
          <SaveRow key={ability} ability={ability} {...props} change={edit} />
        ))}
      </ul>
    </Section>
  );
}

function SaveRow({ characterId, rollCheck, ability, change }: RowProps) {
  const bonus = useSheet(characterId, (sheet) => saveBonus(sheet, ability));
  const isProficient = useSheet(characterId, ({ saves }) => saves[ability] === true);
  const name = ABILITY_NAMES[ability];
  const row = { level: isProficient ? 1 : 0, bonus, children: ability.toUpperCase() } as const;
  if (!change) {
    return (
      <CheckRow
        name={`Roll ${name} save (${signed(bonus)}${isProficient ? ", proficient" : ""})`}
        onClick={() => void rollCheck(bonus, `${name} save`)}
        {...row}
      />
    );
  }
  return (
    <CheckRow
      aria-pressed={isProficient}
      name={`${name} saves: ${isProficient ? "proficient" : "not proficient"}`}
      onClick={() =>
        change(({ saves: { [ability]: _, ...others }, ...sheet }) => ({
          ...sheet,
          saves: isProficient ? others : { ...others, [ability]: true },
        }))
      }
      {...row}
    />
  );
}
