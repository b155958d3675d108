import { EmojiText } from "../emoji/EmojiText";
import { CloseIcon } from "../icons/editing";
import { passFocusOn } from "../rows/passFocus";
import styles from "./Chips.module.css";

interface Props {
  texts: readonly string[];
  /** Stands before each, such as "#". */
  mark?: string;
  onRemove: (text: string) => void;
}

/** Short texts, each to be pressed away. */
export const Chips = ({ texts, mark = "", onRemove }: Props) => (
  <ul className={styles.chips}>
    {texts.map((text) => (
      <li key={text}>
        <button
          type="button"
          aria-label={`Remove ${text}`}
          onClick={({ currentTarget }) => {
            passFocusOn(currentTarget);
            onRemove(text);
          }}
        >
          <span>
            <EmojiText text={mark + text} />
          </span>
          <CloseIcon size={12} />
        </button>
      </li>
    ))}
  </ul>
);
