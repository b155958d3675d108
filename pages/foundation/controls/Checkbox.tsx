import type { ComponentProps, ReactNode } from "react";
import { CheckIcon } from "../icons/forms";
import styles from "./Checkbox.module.css";

interface Props extends Omit<ComponentProps<"input">, "className" | "onChange" | "type"> {
  checked: boolean;
  onChange: (checked: boolean) => void;
  /** For a list to pick from: as wide as that, and the box goes last. */
  row?: boolean;
  children: ReactNode;
}

export function Checkbox({ checked, onChange, row, children, ...input }: Props) {
  return (
    <label className={row ? styles.row : styles.checkbox}>
      <span className={styles.box}>
        <input
          type="checkbox"
          checked={checked}
          onChange={(event) => onChange(event.target.checked)}
          {...input}
        />
        {checked && <CheckIcon />}
      </span>
      {children}
    </label>
  );
}
