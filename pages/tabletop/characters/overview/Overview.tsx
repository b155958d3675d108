import type { RollCheck } from "../rollCheck";
import { Abilities } from "./Abilities";
import { Conditions } from "./Conditions";
import { DeathSaves } from "./DeathSaves";
import styles from "./Overview.module.css";
import { SavingThrows } from "./SavingThrows";
import { Skills } from "./Skills";

export interface OverviewProps {
  characterId: string;
  rollCheck: RollCheck;
}

/** What a character can do, and how they are. */
export const Overview = (props: OverviewProps) => (
  <div tabIndex={-1} className={styles.overview}>
    <DeathSaves characterId={props.characterId} isDown />
    <div className={styles.column}>
      <Abilities {...props} />
      <SavingThrows {...props} />
      <Conditions characterId={props.characterId} />
    </div>
    <Skills {...props} />
  </div>
);
