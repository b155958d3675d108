import { useState } from "react";
import { Button } from "../../../foundation/controls/Button";
import { NumBox } from "../../basics/boxes";
import styles from "./HealthChange.module.css";

interface Props {
  /** On the button that hurts. */
  damage: string;
  most: number;
  onChange: (how: "damage" | "heal", amount: number) => void;
}

/** Hurts or heals one token, or several. */
export function HealthChange({ damage, most, onChange }: Props) {
  const [amount, setAmount] = useState(5);
  return (
    <div className={styles.health}>
      <NumBox label="Amount" min={0} max={most} value={amount} onChange={setAmount} />
      <Button look="quiet" small onClick={() => onChange("damage", amount)}>
        {damage}
      </Button>
      <Button look="quiet" small onClick={() => onChange("heal", amount)}>
        Heal
      </Button>
    </div>
  );
}
