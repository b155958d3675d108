import { type SubmitEvent, useState } from "react";
import { useBusy } from "../../../foundation/answers/useBusy";
import { Button } from "../../../foundation/controls/Button";
import { useCfStore } from "../../basics/cf";
import { LineBox } from "../../table/LineBox";
import styles from "./HpTools.module.css";
import { changeHitPoints, type HealthChange } from "./hitPoints";

const MOST = 9999;

/** Hurts and heals by an amount. */
export function HpTools({ characterId }: { characterId: string }) {
  const cf = useCfStore();
  const [typed, setTyped] = useState("");
  const [busy, run] = useBusy();

  async function change(how: HealthChange): Promise<void> {
    const amount = Math.min(MOST, Math.floor(Number(typed)));
    if (!(amount > 0)) return cf.getState().say("Type an amount first.");
    setTyped("");
    await changeHitPoints(cf, characterId, how, amount);
  }

  function submit(event: SubmitEvent): void {
    event.preventDefault();
    void run(() => change("damage"));
  }

  /** The second half of a double click would find an empty field. */
  const button = (how: HealthChange, label: string) => (
    <Button
      look="quiet"
      small
      aria-disabled={busy}
      onClick={({ detail }) => detail < 2 && void run(() => change(how))}
    >
      {label}
    </Button>
  );
  return (
    <form className={styles.tools} onSubmit={submit}>
      <LineBox
        label="Amount"
        placeholder="0"
        inputMode="numeric"
        value={typed}
        onChange={setTyped}
      />
      {button("damage", "Damage")}
      {button("heal", "Heal")}
      {button("temp", "Temp")}
    </form>
  );
}
