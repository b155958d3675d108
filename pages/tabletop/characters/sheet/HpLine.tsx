import type { SheetHp } from "../../rules/sheet";
import { HpBar } from "../HpBar";
import { TempHp } from "../TempHp";
import styles from "./HpLine.module.css";

/** The hit points of a window, in large. */
export const HpLine = ({ hp }: { hp: SheetHp }) => (
  <div className={styles.hp}>
    <p>
      <span>Hit points</span>
      <b>{hp.current}</b>/ {hp.max}
      <TempHp temp={hp.temp} />
    </p>
    <HpBar hp={hp} />
  </div>
);
