import { EmojiText } from "../emoji/EmojiText";
import styles from "./Choices.module.css";

interface Choice<Value extends string> {
  value: Value;
  name: string;
  /** What it means. */
  what: string;
}

interface Props<Value extends string> {
  choices: readonly Choice<Value>[];
  value: Value;
  onChange: (value: Value) => void;
}

/** One of a few that need a word of explanation. They stand in a group that names them. */
export const Choices = <Value extends string>({ choices, value, onChange }: Props<Value>) => (
  <div className={styles.row}>
    {choices.map((choice) => (
      <button
        key={choice.value}
        type="button"
        className={styles.choice}
        aria-pressed={choice.value === value}
        onClick={() => onChange(choice.value)}
      >
        <strong>{choice.name}</strong>
        <span>
          <EmojiText text={choice.what} />
        </span>
      </button>
    ))}
  </div>
);
