import { within } from "../rules/arithmetic";
import { hpState } from "../rules/numbers";
import type { SheetHp } from "../rules/sheet";
import styles from "./HpBar.module.css";

/** How much is left, with temporary hit points after it: they reach out from below. */
export function HpBar({ hp: { current, max, temp } }: { hp: SheetHp }) {
  const share = (points: number) => points / Math.max(max, 1);
  const filled = within(0, share(current), 1);
  const cushioned = temp > 0 ? within(0, filled + share(temp), 1) : 0;
  const name = `${current} of ${max} hit points${temp > 0 ? `, ${temp} temporary` : ""}`;
  return (
    <div role="img" aria-label={name} className={styles.bar} data-state={hpState(current, max)}>
      <i style={{ transform: `scaleX(${cushioned})` }} />
      <i style={{ transform: `scaleX(${filled})` }} />
    </div>
  );
}
