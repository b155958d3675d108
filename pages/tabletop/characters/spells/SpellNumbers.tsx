import { Select } from "../../../foundation/controls/Select";
import { useCfStore } from "../../basics/cf";
import { type SheetEditor, useSheet } from "../../basics/sheets/useSheetEditor";
import { signed } from "../../basics/signed";
import { spellAttackBonus, spellSaveDc } from "../../rules/numbers";
import type { RollMode } from "../../rules/rollTexts";
import { ABILITIES, type Ability } from "../../rules/vocabulary";
import { InWords } from "../InWords";
import { rollCheckFor } from "../rollCheck";
import styles from "./SpellNumbers.module.css";

const CHOICES: { value: Ability | ""; label: string }[] = [
  { value: "", label: "None" },
  ...ABILITIES.map((ability) => ({ value: ability, label: ability.toUpperCase() })),
];

interface Props {
  characterId: string;
  editor: SheetEditor;
  rollWith: RollMode;
}

/** How well somebody casts. */
export function SpellNumbers({ characterId, editor, rollWith }: Props) {
  const cf = useCfStore();
  const bonus = useSheet(characterId, spellAttackBonus);
  const dc = useSheet(characterId, spellSaveDc);
  const attack = () => rollCheckFor(cf, characterId, rollWith)(bonus, "spell attack");
  return (
    <div className={styles.numbers}>
      <button type="button" onClick={() => void attack()}>
        <InWords name={`Roll a spell attack (${signed(bonus)})`}>
          <strong>{signed(bonus)}</strong>
          <small>spell attack</small>
        </InWords>
      </button>
      <p>
        <strong>{dc}</strong> <small>save DC</small>
      </p>
      <CastingAbility characterId={characterId} editor={editor} />
    </div>
  );
}

function CastingAbility({ characterId, editor }: Omit<Props, "rollWith">) {
  const ability = useSheet(characterId, ({ spellcasting }) => spellcasting.ability);
  const choose = (next: Ability | "") =>
    editor.change((sheet) => ({
      ...sheet,
      spellcasting: { ...sheet.spellcasting, ability: next || null },
    }));
  return (
    <div>
      {editor.canEdit ? (
        <Select
          aria-label="Spellcasting ability"
          options={CHOICES}
          value={ability ?? ""}
          actsAtOnce
          onChange={choose}
        />
      ) : (
        <strong>{ability?.toUpperCase() ?? "—"}</strong>
      )}
      <small>spellcasting ability</small>
    </div>
  );
}
