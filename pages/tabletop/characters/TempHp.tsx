import type { SheetHp } from "../rules/sheet";
import styles from "./TempHp.module.css";

export const TempHp = ({ temp }: Pick<SheetHp, "temp">) =>
  temp > 0 && <span className={styles.temp}>+{temp} temp</span>;
