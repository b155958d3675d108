import { memo, useId } from "react";
import type { Quest, QuestStatus } from "../../../../../bridge/records/tabletop/Hub";
import { Tag } from "../../../../foundation/controls/Badge";
import { EmojiText } from "../../../../foundation/emoji/EmojiText";
import { aboutQuest } from "./aboutQuest";
import { QuestActions } from "./QuestActions";
import styles from "./QuestItem.module.css";

const LOOKS = {
  open: { children: "Open", tone: "neutral" },
  done: { children: "Done", tone: "success" },
  failed: { children: "Failed", tone: "neutral" },
} as const satisfies Record<QuestStatus, object>;

interface Props {
  quest: Quest;
  isGm: boolean;
}

export const QuestItem = memo(function QuestItem({ quest, isGm }: Props) {
  const titleId = useId();
  const line = aboutQuest(quest);
  return (
    <li className={styles.quest} data-status={quest.status}>
      <div className={styles.words}>
        <div className={styles.top}>
          <strong id={titleId}>
            <EmojiText text={quest.title} />
          </strong>
          {quest.hidden && <Tag tone="neutral">Hidden</Tag>}
          <Tag {...LOOKS[quest.status]} />
        </div>
        {line && (
          <p>
            <EmojiText text={line} />
          </p>
        )}
      </div>
      {isGm && <QuestActions quest={quest} titleId={titleId} />}
    </li>
  );
});
