/*
 * Draws hit points as two stretches of one bar and names it with the exact numbers.
 */
import { within } from "../../rules/arithmetic";
import { hpState } from "../../rules/numbers";
import type { SheetHp } from "../../rules/sheet";
import styles from "./HpBar.module.css";

/** How much is left, with temporary hit points after it. */
export function HpBar({ hp: { current, max, temp } }: { hp: SheetHp }) {
  // A maximum of 0 counts as 1, so that nothing is divided by zero.
  const share = (points: number) => (points / Math.max(max, 1)) * 100;
  const filled = within(0, share(current), 100);
  // Gets only the room that is left: 4 of 8 with 2 temporary gives 50% and 25%, while a full bar
  // leaves 0%.
  const cushion = within(0, share(temp), 100 - filled);
  const name = `${current} of ${max} hit points${temp > 0 ? `, ${temp} temporary` : ""}`;
  return (
    <div role="img" aria-label={name} className={styles.bar} data-state={hpState(current, max)}>
      <i style={{ width: `${filled}%` }} />
      <i style={{ width: `${cushion}%` }} />
    </div>
  );
}
