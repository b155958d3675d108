import { type SubmitEvent, useId, useState } from "react";
import { Button } from "../../../foundation/controls/Button";
import { Checkbox } from "../../../foundation/controls/Checkbox";
import { NumberField } from "../../../foundation/controls/NumberField";
import { pieceId } from "../../basics/ids";
import type { SheetItem } from "../../rules/sheet";
import { LineBox } from "../../table/LineBox";
import styles from "./OwnItem.module.css";

const NAME_MAX = 80;

const takeFocus = (field: HTMLInputElement | null) => field?.focus();

/** For what no rules know. */
export function OwnItem({ onAdd }: { onAdd: (item: SheetItem) => void }) {
  const [typed, setTyped] = useState("");
  const [qty, setQty] = useState(1);
  const [weight, setWeight] = useState(0);
  const [acBonus, setAcBonus] = useState(0);
  const [attunement, setAttunement] = useState(false);
  const name = typed.trim();

  function submit(event: SubmitEvent): void {
    event.preventDefault();
    if (!name) return;
    onAdd({
      id: pieceId("i"),
      name,
      qty,
      weight,
      notes: "",
      kind: acBonus !== 0 || attunement ? "magic" : "gear",
      ...(acBonus !== 0 && { acBonus }),
      ...(attunement && { attunement }),
    });
  }

  return (
    <form className={styles.form} onSubmit={submit}>
      <LineBox
        ref={takeFocus}
        label="Item name"
        placeholder="Rope, 50 ft"
        maxLength={NAME_MAX}
        data-written={name !== ""}
        value={typed}
        onChange={setTyped}
      />
      <Count label="How many" value={qty} max={99_999} onChange={setQty} />
      <Count label="Weight (lb)" value={weight} max={10_000} onChange={setWeight} />
      <Count label="AC bonus" value={acBonus} min={-5} max={10} onChange={setAcBonus} />
      <Checkbox checked={attunement} onChange={setAttunement}>
        Needs attunement
      </Checkbox>
      <Button type="submit" small disabled={!name}>
        Add
      </Button>
    </form>
  );
}

interface CountProps {
  label: string;
  value: number;
  min?: number;
  max: number;
  onChange: (value: number) => void;
}

function Count({ label, min = 0, ...field }: CountProps) {
  const id = useId();
  return (
    <div className={styles.count}>
      <label htmlFor={id}>{label}</label>
      <NumberField<never> id={id} min={min} empty={0} {...field} />
    </div>
  );
}
