import { EmojiText } from "../emoji/EmojiText";
import { CloseIcon } from "../icons/editing";
import { passFocusOn } from "../rows/passFocus";
import styles from "./Chips.module.css";

interface Props {
  texts: readonly string[];
  /** Stands before each, such as "#". */
  mark?: string;
  /** Without it they only stand there. */
  onRemove?: (text: string) => void;
}

/** Short texts, each to be pressed away. */
export const Chips = ({ texts, mark = "", onRemove }: Props) => (
  <ul className={styles.chips}>
    {texts.map((text) => (
      <li key={text}>
        {onRemove ? (
          <button
            type="button"
            aria-label={`Remove ${text}`}
            onClick={({ currentTarget }) => {
              passFocusOn(currentTarget);
              onRemove(text);
            }}
          >
            <Text text={mark + text} />
            <CloseIcon size={12} />
          </button>
        ) : (
          <p>
            <Text text={mark + text} />
          </p>
        )}
      </li>
    ))}
  </ul>
);

const Text = ({ text }: { text: string }) => (
  <span>
    <EmojiText text={text} />
  </span>
);
