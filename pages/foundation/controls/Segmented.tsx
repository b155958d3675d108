import { type ReactNode, useId } from "react";
import styles from "./Segmented.module.css";

interface Option<Value extends string | number> {
  value: Value;
  label: ReactNode;
  /** Of a label without words: what it is called, and its tooltip. */
  name?: string;
  /** Why it can't be chosen, as its tooltip. */
  unavailable?: string;
  /** A colour, shown before the label. */
  swatch?: string;
}

interface Props<Value extends string | number> {
  label: string;
  options: readonly Option<Value>[];
  /** Undefined until it is known: then nothing can be chosen. Null while none is. */
  value: Value | null | undefined;
  onChange: (value: Value) => void;
  /** A press on what is chosen already. */
  onAgain?: () => void;
  /** Tiles in rows, for more or longer options than fit side by side. */
  wide?: boolean;
}

/** One of a few, all in sight. */
export function Segmented<Value extends string | number>(props: Props<Value>) {
  const { label, options, value, onChange, onAgain, wide } = props;
  const name = useId();
  return (
    <div
      role="radiogroup"
      aria-label={label}
      className={`${styles.options} ${wide ? styles.tiles : styles.track}`}
    >
      {options.map((option) => (
        <label key={option.value} title={option.unavailable ?? option.name}>
          <input
            type="radio"
            aria-label={option.name}
            name={name}
            disabled={value === undefined || option.unavailable !== undefined}
            checked={option.value === value}
            onChange={() => onChange(option.value)}
            onClick={({ detail }) => detail < 2 && option.value === value && onAgain?.()}
          />
          {option.swatch && <i style={{ background: option.swatch }} />}
          {option.label}
        </label>
      ))}
    </div>
  );
}
