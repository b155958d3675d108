/*
 * Shows a person's display name with a second line beneath or beside it, for rows that name
 * people.
 */
import type { User } from "../../../bridge/records/User";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import styles from "../../foundation/look/nameAndLine.module.css";

interface Props {
  person: User;
  isMe?: boolean;
  /** In place of the username alone. */
  line?: string;
  /**
   * Lets another element refer to the name alone, for instance as its label.
   */
  nameId?: string;
}

/**
 * An empty `line` also falls back to the username. The name is isolated in `bdi`, so a
 * right-to-left one can't reorder the "(you)" after it.
 */
export function PersonWords({ person, isMe, line, nameId }: Props) {
  return (
    <span className={styles.words}>
      <span id={nameId} className={styles.name}>
        <bdi>
          <EmojiText text={person.displayName} />
        </bdi>
        {isMe && " (you)"}
      </span>{" "}
      <span className={styles.line}>
        <EmojiText text={line || `@${person.username}`} />
      </span>
    </span>
  );
}
