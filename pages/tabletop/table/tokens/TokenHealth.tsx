import { useState } from "react";
import { Button } from "../../../foundation/controls/Button";
import { changeHealth } from "../../basics/actions/tokens";
import { NumBox } from "../../basics/boxes";
import { useCfStore } from "../../basics/cf";
import styles from "./TokenHealth.module.css";

const AMOUNT_MOST = 9999;

export function TokenHealth({ id }: { id: string }) {
  const cf = useCfStore();
  const [amount, setAmount] = useState(5);
  const change = (how: "damage" | "heal") => {
    if (amount > 0) void changeHealth(cf, id, how, amount);
  };
  return (
    <div className={styles.row}>
      <NumBox label="Amount" min={0} max={AMOUNT_MOST} value={amount} onChange={setAmount} />
      <Button look="quiet" small onClick={() => change("damage")}>
        Damage
      </Button>
      <Button look="quiet" small onClick={() => change("heal")}>
        Heal
      </Button>
    </div>
  );
}
