import type { ComponentProps } from "react";
import { SearchIcon } from "../icons/editing";
import styles from "./SearchField.module.css";

interface Props extends Omit<ComponentProps<"input">, "className" | "onChange" | "value"> {
  "aria-label": string;
  value: string;
  onChange: (value: string) => void;
}

/** The field over a list that narrows the list down. */
export function SearchField({ onChange, ...input }: Props) {
  return (
    <label className={styles.field}>
      <SearchIcon size={16} />
      <input
        autoComplete="off"
        spellCheck={false}
        onChange={(event) => onChange(event.target.value)}
        {...input}
      />
    </label>
  );
}
