import type { SheetHp } from "../../rules/sheet";
import { HpBar } from "./HpBar";
import styles from "./ShortHp.module.css";

export const TempHp = ({ temp }: Pick<SheetHp, "temp">) =>
  temp > 0 && <span className={styles.temp}>+{temp} temp</span>;

/** The hit points in a line, for a panel. */
export const ShortHp = ({ hp }: { hp: SheetHp }) => (
  <div className={styles.hp}>
    <p>
      Hit points
      <TempHp temp={hp.temp} />
      <b>
        {hp.current} / {hp.max}
      </b>
    </p>
    <HpBar hp={hp} />
  </div>
);
