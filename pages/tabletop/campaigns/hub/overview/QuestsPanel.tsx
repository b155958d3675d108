import { useShallow } from "zustand/react/shallow";
import type { Quest } from "../../../../../bridge/records/tabletop/Hub";
import { Tag } from "../../../../foundation/controls/Badge";
import { LinkButton } from "../../../../foundation/controls/Button";
import { EmojiText } from "../../../../foundation/emoji/EmojiText";
import hints from "../../../basics/hint.module.css";
import { Section } from "../../../characters/Section";
import { useHub } from "../hubCopy";
import { aboutQuest } from "../quests/aboutQuest";
import styles from "./QuestsPanel.module.css";

const SHOWN = 3;

/** What the party could do next. */
export function QuestsPanel({ onAll }: { onAll: () => void }) {
  const count = useHub(({ quests }) => quests.length);
  const open = useHub(
    useShallow(({ quests }) => quests.filter(({ status }) => status === "open").slice(0, SHOWN)),
  );
  return (
    <Section title="Quests" aside={<LinkButton onClick={onAll}>All {count}</LinkButton>}>
      {open.length === 0 && <p className={hints.hint}>No open quests.</p>}
      {open.length > 0 && (
        <ul className={styles.quests}>
          {open.map((quest) => (
            <QuestItem key={quest.id} quest={quest} />
          ))}
        </ul>
      )}
    </Section>
  );
}

function QuestItem({ quest }: { quest: Quest }) {
  const { title, hidden } = quest;
  const line = aboutQuest(quest);
  return (
    <li>
      <p className={styles.title}>
        <strong>
          <EmojiText text={title} />
        </strong>
        {hidden && <Tag tone="neutral">Hidden</Tag>}
      </p>
      {line && (
        <p className={styles.line}>
          <EmojiText text={line} />
        </p>
      )}
    </li>
  );
}
