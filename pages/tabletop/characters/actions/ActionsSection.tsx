import { useState } from "react";
import { Button } from "../../../foundation/controls/Button";
import { useFocusBack } from "../../../foundation/useFocusBack";
import { useCf } from "../../basics/cf";
import hints from "../../basics/hint.module.css";
import { keyed } from "../../basics/sheets/entries";
import { useSheet, useSheetEditor } from "../../basics/sheets/useSheetEditor";
import { withTwoHanded } from "../../rules/attacks";
import type { RollMode } from "../../rules/rollTexts";
import { Section } from "../Section";
import styles from "./ActionsSection.module.css";
import { AddAttack } from "./AddAttack";
import { AttackRow } from "./AttackRow";
import { attackHint } from "./attacking";
import { Resources } from "./Resources";

interface Props {
  characterId: string;
  rollWith: RollMode;
}

/** What a character fights with, and what it can do only so many times. */
export function ActionsSection({ characterId, rollWith }: Props) {
  const attacks = useSheet(characterId, (sheet) => sheet.attacks);
  const hint = useCf((table) => attackHint(table, characterId));
  const { canEdit, change } = useSheetEditor(characterId);
  const [isAdding, setAdding] = useState(false);
  const adder = useFocusBack(isAdding);
  return (
    <Section
      title="Attacks"
      aside={
        canEdit && (
          <Button
            ref={adder}
            look="quiet"
            small
            aria-expanded={isAdding}
            onClick={({ detail }) => detail < 2 && setAdding(!isAdding)}
          >
            + Add attack
          </Button>
        )
      }
    >
      <p className={hints.hint}>{hint}</p>
      {isAdding && canEdit && (
        <AddAttack
          onAdd={(attack) => {
            change((sheet) => ({ ...sheet, attacks: [...sheet.attacks, attack] }));
            setAdding(false);
          }}
          onCancel={() => setAdding(false)}
        />
      )}
      <ul aria-label="Attacks" tabIndex={-1} className={styles.attacks}>
        {attacks.length === 0 && <li className={hints.hint}>No attacks yet.</li>}
        {keyed(withTwoHanded(attacks)).map(([key, attack]) => (
          <AttackRow key={key} attackKey={key} {...{ characterId, attack, rollWith }} />
        ))}
      </ul>
      <Resources characterId={characterId} />
    </Section>
  );
}
