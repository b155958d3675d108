/*
 * Stacks the game master's tools in one panel and shares one place function between two of them:
 * the encounter builder's monsters are put down hidden, while the quick NPC receives the function
 * itself.
 */
import { usePlace } from "../../basics/placing/usePlace";
import { EncounterBuilder } from "./EncounterBuilder";
import styles from "./GmScreenPanel.module.css";
import { LegendaryActions } from "./LegendaryActions";
import { QuickNpc } from "./QuickNpc";
import { TableControls } from "./TableControls";

/** What steers a game night. */
export function GmScreenPanel() {
  const place = usePlace();
  return (
    <div className={styles.panel}>
      <EncounterBuilder onPlace={(srdMonster) => void place({ srdMonster }, { hidden: true })} />
      <QuickNpc place={place} />
      <LegendaryActions />
      <TableControls />
    </div>
  );
}
