import { DiceButtons } from "./DiceButtons";
import styles from "./DiceTray.module.css";
import { RollSharing } from "./RollSharing";
import { TypedRoll } from "./TypedRoll";

/** Below whatever tab is open. */
export const DiceTray = () => (
  <div className={styles.tray}>
    <DiceButtons />
    <TypedRoll />
    <RollSharing />
  </div>
);
