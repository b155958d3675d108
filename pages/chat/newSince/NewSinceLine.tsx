import { useMinuteClock } from "../../foundation/time/minuteClock";
import { sinceLabel } from "../basics/times";
import styles from "./newSince.module.css";

/** Between what its reader knows and what is new. Like the line of a new day, the keys pass it by. */
export function NewSinceLine({ since }: { since: string }) {
  const label = useMinuteClock(() => sinceLabel(since));
  return (
    <div className={styles.line}>
      <hr aria-label={`New messages since you left at ${label}`} />
      <span aria-hidden="true">NEW · SINCE YOU LEFT AT {label.toUpperCase()}</span>
    </div>
  );
}
