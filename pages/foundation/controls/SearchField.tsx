import type { ComponentProps, MouseEvent } from "react";
import { SearchIcon } from "../icons/editing";
import styles from "./SearchField.module.css";

interface Props extends Omit<ComponentProps<"input">, "className" | "onChange" | "value"> {
  "aria-label": string;
  value: string;
  onChange: (value: string) => void;
  /** Offers a way to empty it. */
  clearable?: boolean;
}

/** The field over a list that narrows the list down. */
export function SearchField({ onChange, clearable, ...input }: Props) {
  function clear({ currentTarget }: MouseEvent<HTMLButtonElement>): void {
    onChange("");
    currentTarget.closest("label")?.control?.focus();
  }

  return (
    <label className={styles.field}>
      <SearchIcon size={16} />
      <input
        autoComplete="off"
        spellCheck={false}
        onChange={(event) => onChange(event.target.value)}
        {...input}
      />
      {clearable && input.value && (
        <button type="button" aria-label="Clear search" onClick={clear}>
          ×
        </button>
      )}
    </label>
  );
}
