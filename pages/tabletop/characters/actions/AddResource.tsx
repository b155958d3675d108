import { type SubmitEvent, useState } from "react";
import { Button } from "../../../foundation/controls/Button";
import { NumberField } from "../../../foundation/controls/NumberField";
import { Select } from "../../../foundation/controls/Select";
import { cut } from "../../../foundation/text/cut";
import { pieceId } from "../../basics/ids";
import type { SheetResource } from "../../rules/sheet";
import { LineBox } from "../../table/LineBox";
import styles from "./forms.module.css";

const NAME_MAX = 60;
const COUNT_MAX = 999;

const RESETS: { value: SheetResource["reset"]; label: string }[] = [
  { value: "short", label: "Short rest" },
  { value: "long", label: "Long rest" },
  { value: "none", label: "Never" },
];

export function AddResource({ onAdd }: { onAdd: (resource: SheetResource) => void }) {
  const [typed, setTyped] = useState("");
  const [max, setMax] = useState(1);
  const [reset, setReset] = useState<SheetResource["reset"]>("short");

  function submit(event: SubmitEvent): void {
    event.preventDefault();
    const name = cut(typed.trim(), NAME_MAX);
    if (!name) return;
    onAdd({ id: pieceId("r"), name, max, used: 0, reset });
    setTyped("");
  }

  return (
    <form aria-label="New resource" className={styles.line} onSubmit={submit}>
      <LineBox
        label="Resource name"
        data-written={typed.trim() !== ""}
        placeholder="Add a resource (Second Wind)"
        maxLength={NAME_MAX}
        value={typed}
        onChange={setTyped}
      />
      <NumberField<never>
        aria-label="How many"
        title="How many"
        min={1}
        max={COUNT_MAX}
        empty={1}
        value={max}
        onChange={setMax}
      />
      <Select
        aria-label="Comes back after"
        title="Comes back after"
        options={RESETS}
        value={reset}
        onChange={setReset}
      />
      <Button type="submit" look="quiet" small>
        Add
      </Button>
    </form>
  );
}
