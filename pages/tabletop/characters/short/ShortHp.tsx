import type { SheetHp } from "../../rules/sheet";
import { HpBar } from "../HpBar";
import { TempHp } from "../TempHp";
import styles from "./ShortHp.module.css";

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
