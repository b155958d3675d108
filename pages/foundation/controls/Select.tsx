import type { ComponentProps, KeyboardEvent } from "react";
import { isWritingKey } from "../platform";
import styles from "./Select.module.css";

interface Option<Value extends string | number> {
  value: Value;
  label: string;
  disabled?: boolean;
}

interface Props<Value extends string | number>
  extends Omit<ComponentProps<"select">, "className" | "children" | "multiple" | "onChange"> {
  options: readonly Option<Value>[];
  value: Value;
  onChange: (value: Value, select: HTMLSelectElement) => void;
  /** A choice does something there and then: letters that were meant for something else make none. */
  actsAtOnce?: boolean;
}

/** The open list has the focus on its options. */
function rest(event: KeyboardEvent<HTMLSelectElement>): void {
  const isClosed = event.target === event.currentTarget;
  if (isClosed && event.key !== " " && isWritingKey(event)) event.preventDefault();
}

/** One of many, in a list that opens. */
export function Select<Value extends string | number>(props: Props<Value>) {
  const { options, onChange, actsAtOnce = false, ...select } = props;
  const chosen = options.find(({ value }) => value === select.value);
  return (
    <select
      className={styles.select}
      onChange={({ target }) => {
        const next = options[target.selectedIndex];
        if (next) onChange(next.value, target);
      }}
      onKeyDown={actsAtOnce ? rest : undefined}
      {...select}
    >
      {/* What the closed select shows: by itself it would not cut a long label. */}
      <button type="button" tabIndex={-1} aria-hidden="true">
        <span>{chosen?.label}</span>
      </button>
      {options.map(({ value, label, disabled }) => (
        <option key={value} value={value} disabled={disabled}>
          {label}
        </option>
      ))}
    </select>
  );
}
