/*
 * Lists texts as buttons that report their own text when pressed. It holds no state: a chip goes
 * when the caller passes texts without it.
 */
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { CloseIcon } from "../../../foundation/icons/editing";
import { passFocusOn } from "../../../foundation/rows/passFocus";
import styles from "./Chips.module.css";

interface Props {
  /**
   * Each text is also the key of its item, so the same text must not occur twice.
   */
  texts: readonly string[];
  onRemove: (text: string) => void;
}

/** Short texts, each to be pressed away. */
export const Chips = ({ texts, onRemove }: Props) => (
  <ul className={styles.chips}>
    {texts.map((text) => (
      <li key={text}>
        <button
          type="button"
          aria-label={`Remove ${text}`}
          onClick={({ currentTarget }) => {
            // Comes before the removal, while the button still has neighbours in the list.
            passFocusOn(currentTarget);
            onRemove(text);
          }}
        >
          <span>
            <EmojiText text={text} />
          </span>
          <CloseIcon size={12} />
        </button>
      </li>
    ))}
  </ul>
);
