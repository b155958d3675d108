import type { ReactNode } from "react";
import { CheckIcon } from "../icons/forms";
import styles from "./Checkbox.module.css";

interface Props {
  checked: boolean;
  onChange: (checked: boolean) => void;
  children: ReactNode;
}

export function Checkbox({ checked, onChange, children }: Props) {
  return (
    <label className={styles.checkbox}>
      <span className={styles.box}>
        <input
          type="checkbox"
          checked={checked}
          onChange={(event) => onChange(event.target.checked)}
        />
        {checked && <CheckIcon />}
      </span>
      {children}
    </label>
  );
}
