import { Button } from "../../../foundation/controls/Button";
import { useCf, useCfStore } from "../../basics/cf";
import { reachText } from "../../rules/reach";
import styles from "./ArmedBanner.module.css";

/** An attack waits for its target. */
export function ArmedBanner() {
  const cf = useCfStore();
  const armed = useCf((table) => table.armed);
  if (!armed) return null;
  return (
    <div role="status" className={styles.banner}>
      <p>
        <strong>{`${armed.name}: click the token to attack`}</strong>
        <span>{reachText(armed.reach)}</span>
      </p>
      <Button look="quiet" small onClick={() => cf.setState({ armed: null })}>
        Cancel (Esc)
      </Button>
    </div>
  );
}
