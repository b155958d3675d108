/*
 * Draws one list entry with a mark, two lines of text and an optional end, either as a button or
 * as plain content.
 */
import type { ReactNode } from "react";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import styles from "./TabRow.module.css";

interface Props {
  /** A face, an icon or a cover. */
  mark: ReactNode;
  /**
   * Set in a bdi, so that a name written right to left doesn't reorder the text around it.
   */
  title: string;
  line: string;
  /** Makes the whole row a button. */
  onPress?: () => void;
  /** A button at its end. */
  children?: ReactNode;
}

export function TabRow({ mark, title, line, onPress, children }: Props) {
  // Children are part of the content, so a caller passes either onPress or a button, not both.
  const content = (
    <>
      <span className={styles.mark}>{mark}</span>
      <span className={styles.words}>
        <bdi className={styles.title}>
          <EmojiText text={title} />
        </bdi>
        <span className={styles.line}>
          <EmojiText text={line} />
        </span>
      </span>
      {children}
    </>
  );
  return (
    <li>
      {onPress ? (
        <button type="button" className={styles.row} onClick={onPress}>
          {content}
        </button>
      ) : (
        <div className={styles.row}>{content}</div>
      )}
    </li>
  );
}
