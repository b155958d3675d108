import { Select } from "../../../foundation/controls/Select";
import { rollDice } from "../../basics/actions/rolling";
import { useCfStore } from "../../basics/cf";
import { characterBy } from "../../basics/sheets/sheetOf";
import { type SheetEditor, useSheet } from "../../basics/sheets/useSheetEditor";
import { signed } from "../../basics/signed";
import { spellAttackBonus, spellSaveDc } from "../../rules/numbers";
import { type RollMode, withBonus, withD20 } from "../../rules/rollTexts";
import { ABILITIES, type Ability } from "../../rules/vocabulary";
import styles from "./SpellNumbers.module.css";

const MODE_WORDS: Record<RollMode, string> = {
  normal: "",
  adv: " (advantage)",
  dis: " (disadvantage)",
};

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

  function attack(): void {
    const name = characterBy(cf.getState().t, characterId)?.name ?? "";
    const label = `${name}: spell attack${MODE_WORDS[rollWith]}`;
    void rollDice(cf, withD20(withBonus("1d20", bonus), rollWith), { label, characterId });
  }

  return (
    <div className={styles.numbers}>
      <button type="button" aria-label={`Roll a spell attack (${signed(bonus)})`} onClick={attack}>
        {/* Drawn by its style: as words of the button, it would have to begin its name. */}
        <strong data-bonus={signed(bonus)} />
        <span>spell attack</span>
      </button>
      <p>
        <strong>{dc}</strong> <span>save DC</span>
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
          onChange={choose}
        />
      ) : (
        <strong>{ability?.toUpperCase() ?? "—"}</strong>
      )}
      <span>spellcasting ability</span>
    </div>
  );
}
