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

  /** The input takes the focus with the click, and so learns where that came from. */
  function keepFocus(press: MouseEvent): void {
    if (!(press.target instanceof HTMLInputElement)) press.preventDefault();
  }

  return (
    <label className={styles.field} onMouseDown={keepFocus}>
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
