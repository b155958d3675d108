/*
 * Draws a person's display name above a line with the username, followed by the presence if there
 * is one.
 */
import type { User } from "../../../../bridge/records/User";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import styles from "../../../foundation/look/nameAndLine.module.css";

interface Props {
  person: User;
  isMe?: boolean;
  /** Stands behind the username. */
  presence?: string;
  /**
   * Put on the name as its id, so that a control elsewhere, such as a Remove button, can be
   * described by it.
   */
  nameId?: string;
}

export function PersonWords({ person, isMe, presence, nameId }: Props) {
  const username = `@${person.username}`;
  return (
    <span className={styles.words}>
      <span id={nameId} className={styles.name}>
        <bdi>
          <EmojiText text={person.displayName} />
        </bdi>
        {isMe && " (you)"}
      </span>{" "}
      <span className={styles.line}>
        <EmojiText text={presence ? `${username} · ${presence}` : username} />
      </span>
    </span>
  );
}
