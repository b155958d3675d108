import type { ReactNode } from "react";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import styles from "./Card.module.css";

interface Props {
  selected: boolean;
  onPress: () => void;
  title: string;
  /** Beside the title, in few words. */
  meta?: string;
  tag?: string;
  text?: string;
  /** What there is to choose within it. Pressing that does not press the card. */
  children?: ReactNode;
}

/** One of several that somebody can choose, with what there is to know of it. */
export const Card = ({ selected, onPress, title, meta, tag, text, children }: Props) => (
  <div className={styles.card} data-selected={selected}>
    <button
      type="button"
      aria-pressed={selected}
      className={styles.main}
      // The second half of a double click may have begun on what was there before the cards.
      onClick={({ detail }) => detail < 2 && onPress()}
    >
      <span className={styles.top}>
        <strong>
          <EmojiText text={title} />
        </strong>
        {meta && <span>{meta}</span>}
        {tag && <em>{tag}</em>}
      </span>
      {text && (
        <span className={styles.text}>
          <EmojiText text={text} />
        </span>
      )}
    </button>
    <div className={styles.inside}>{children}</div>
  </div>
);
