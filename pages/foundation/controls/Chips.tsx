import type { ReactNode } from "react";
import { EmojiText } from "../emoji/EmojiText";
import { CloseIcon } from "../icons/editing";
import { takesOut } from "../rows/passFocus";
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
          <RemovableChip label={`Remove ${text}`} onRemove={() => onRemove(text)}>
            <Text text={mark + text} />
          </RemovableChip>
        ) : (
          <p>
            <Text text={mark + text} />
          </p>
        )}
      </li>
    ))}
  </ul>
);

interface RemovableProps {
  label: string;
  title?: string;
  onRemove: () => void;
  children: ReactNode;
}

/** The keyboard goes on from the next one, or from what is around them. */
export const RemovableChip = ({ label, title, onRemove, children }: RemovableProps) => (
  <button type="button" aria-label={label} title={title} {...takesOut(onRemove)}>
    {children}
    <CloseIcon size={12} />
  </button>
);

const Text = ({ text }: { text: string }) => (
  <span>
    <EmojiText text={text} />
  </span>
);
