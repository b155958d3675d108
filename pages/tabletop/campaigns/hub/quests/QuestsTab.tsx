import { useCf } from "../../../basics/cf";
import hints from "../../../basics/hint.module.css";
import { useHub } from "../hubCopy";
import styles from "../listTab.module.css";
import { NewQuest } from "./NewQuest";
import { QuestItem } from "./QuestItem";

/** What the party has been asked to do. */
export function QuestsTab() {
  const isGm = useCf((table) => table.isGm);
  const quests = useHub((hub) => hub.quests);
  return (
    <div className={styles.tab}>
      {isGm && <NewQuest />}
      {quests.length === 0 && <p className={hints.hint}>No quests yet.</p>}
      <ul aria-label="Quests" tabIndex={-1} className={styles.list}>
        {quests.map((quest) => (
          <QuestItem key={quest.id} quest={quest} isGm={isGm} />
        ))}
      </ul>
    </div>
  );
}
