import { IconButton } from "../../../foundation/controls/IconButton";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { CloseIcon } from "../../../foundation/icons/editing";
import { passFocusUp } from "../../../foundation/rows/passFocus";
import { attackerFor } from "../../basics/actions/striking";
import { useCf, useCfStore } from "../../basics/cf";
import { changeEntry } from "../../basics/sheets/entries";
import { useSheet, useSheetEditor } from "../../basics/sheets/useSheetEditor";
import { signed } from "../../basics/signed";
import { attackExpressions, attackToHit, type ShownAttack } from "../../rules/attacks";
import type { RollMode } from "../../rules/rollTexts";
import type { SheetAttack } from "../../rules/sheet";
import { kindLabel } from "../attackKinds";
import { RollButton, ToHitButton } from "../RollButton";
import { AttackNotes } from "./AttackNotes";
import styles from "./AttackRow.module.css";
import { rollDamage, rollToHit } from "./attacking";

interface Props {
  characterId: string;
  attackKey: string;
  attack: ShownAttack;
  rollWith: RollMode;
}

export function AttackRow({ characterId, attackKey, attack, rollWith }: Props) {
  const { name, kind, range, damageType, virtual } = attack;
  const cf = useCfStore();
  const editor = useSheetEditor(characterId);
  const strikes = useCf((table) => attackerFor(table, characterId) !== null);
  const toHit = useSheet(characterId, (sheet) => attackToHit(sheet, attack));
  const damage = useSheet(characterId, (sheet) => attackExpressions(sheet, attack).damage);
  const canChange = editor.canEdit && !virtual;

  const change = (make: (newest: SheetAttack) => SheetAttack | null) =>
    editor.change((sheet) => ({ ...sheet, attacks: changeEntry(sheet.attacks, attackKey, make) }));

  return (
    <li className={styles.row} data-editable={editor.canEdit}>
      <p className={styles.words}>
        <strong>
          <EmojiText text={name} />
        </strong>
        <span>{[kindLabel(kind), range].filter(Boolean).join(" · ")}</span>
      </p>
      <div className={styles.rolls}>
        <ToHitButton
          label={`Roll ${name} to hit`}
          strikes={strikes}
          onPress={() => rollToHit(cf, characterId, attack, rollWith)}
        >
          {signed(toHit)}
        </ToHitButton>
        <RollButton
          label={`Roll ${name} damage`}
          onPress={() => rollDamage(cf, characterId, attack)}
        >
          {damage} <small>{damageType}</small>
        </RollButton>
      </div>
      {canChange && (
        <IconButton
          label={`Remove ${name}`}
          onClick={({ currentTarget, detail }) => {
            // The next one comes to its place, under the second half of a double click.
            if (detail > 1) return;
            passFocusUp(currentTarget);
            change(() => null);
          }}
        >
          <CloseIcon size={12} />
        </IconButton>
      )}
      <div className={styles.notes}>
        <AttackNotes
          attack={attack}
          canEdit={canChange}
          onChange={(notes) => change((newest) => ({ ...newest, notes }))}
        />
      </div>
    </li>
  );
}
