import { type SubmitEvent, useState } from "react";
import { Button } from "../../../foundation/controls/Button";
import { Select } from "../../../foundation/controls/Select";
import { OnEscape } from "../../../foundation/layers/OnEscape";
import type { SheetAttack } from "../../rules/sheet";
import { ABILITIES, DAMAGE_TYPES } from "../../rules/vocabulary";
import { LineBox } from "../../table/LineBox";
import { KINDS } from "../attackKinds";
import styles from "./forms.module.css";
import { ATTACK_NAME_MAX, newAttack, RANGE_MAX, type TypedAttack, whatIsWrong } from "./newAttack";

const DAMAGE_MAX = 20;

const ABILITY_OPTIONS = [
  ...ABILITIES.map((value) => ({ value, label: value.toUpperCase() })),
  { value: "spell" as const, label: "Spellcasting" },
];
const DAMAGE_OPTIONS = DAMAGE_TYPES.map((value) => ({ value, label: value }));

const EMPTY: TypedAttack = {
  name: "",
  kind: "melee",
  ability: "str",
  damage: "1d8",
  damageType: "slashing",
  range: "",
};

interface Props {
  onAdd: (attack: SheetAttack) => void;
  onCancel: () => void;
}

const focusFirst = (form: HTMLFormElement | null) => form?.querySelector("input")?.focus();

export function AddAttack({ onAdd, onCancel }: Props) {
  const [typed, setTyped] = useState(EMPTY);
  const [problem, setProblem] = useState<string | null>(null);
  const set = (part: Partial<TypedAttack>) => setTyped((now) => ({ ...now, ...part }));

  function submit(event: SubmitEvent): void {
    event.preventDefault();
    const wrong = whatIsWrong(typed);
    if (wrong) setProblem(wrong);
    else onAdd(newAttack(typed));
  }

  return (
    <form
      ref={focusFirst}
      aria-label="New attack"
      data-written={typed.name.trim() !== ""}
      className={styles.card}
      onSubmit={submit}
    >
      <LineBox
        label="Attack name"
        title="Attack name"
        placeholder="Longsword"
        maxLength={ATTACK_NAME_MAX}
        value={typed.name}
        onChange={(name) => set({ name })}
      />
      <Select
        aria-label="Attack type"
        options={KINDS}
        value={typed.kind}
        onChange={(kind) => set({ kind })}
      />
      <Select
        aria-label="Ability"
        options={ABILITY_OPTIONS}
        value={typed.ability ?? "str"}
        onChange={(ability) => set({ ability })}
      />
      <LineBox
        label="Damage dice"
        title="Damage dice"
        placeholder="1d8"
        maxLength={DAMAGE_MAX}
        value={typed.damage}
        onChange={(damage) => set({ damage })}
      />
      <Select
        aria-label="Damage type"
        options={DAMAGE_OPTIONS}
        value={typed.damageType}
        onChange={(damageType) => set({ damageType })}
      />
      <LineBox
        label="Range or properties"
        title="Range or properties"
        placeholder="150/600 ft"
        maxLength={RANGE_MAX}
        value={typed.range}
        onChange={(range) => set({ range })}
      />
      <footer>
        <p role="alert">{problem}</p>
        <Button look="quiet" small onClick={onCancel}>
          Cancel
        </Button>
        <Button type="submit" small>
          Add
        </Button>
      </footer>
      <OnEscape onEscape={onCancel} />
    </form>
  );
}
