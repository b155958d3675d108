import { useId } from "react";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import styles from "./RadioChips.module.css";

interface Props<Value extends string> {
  label: string;
  options: readonly { value: Value; label: string }[];
  /** Null until one is chosen. */
  value: Value | null;
  /** Told also of a press on the one that is chosen. */
  onChange: (value: Value) => void;
}

/** One of several, in as many rows as they take. */
export function RadioChips<Value extends string>(props: Props<Value>) {
  const { label, options, value, onChange } = props;
  const name = useId();
  return (
    <div role="radiogroup" aria-label={label} className={styles.chips}>
      {options.map((option) => (
        <label key={option.value}>
          <input
            type="radio"
            name={name}
            checked={option.value === value}
            onChange={() => onChange(option.value)}
            onClick={() => option.value === value && onChange(option.value)}
          />
          <EmojiText text={option.label} />
        </label>
      ))}
    </div>
  );
}
