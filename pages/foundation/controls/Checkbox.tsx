import type { ComponentProps, ReactNode } from "react";
import { CheckIcon } from "../icons/forms";
import { useFocusBack } from "../useFocusBack";
import styles from "./Checkbox.module.css";

interface Props extends Omit<ComponentProps<"input">, "className" | "onChange" | "type"> {
  checked: boolean;
  onChange: (checked: boolean) => void;
  /** For a list to pick from: as wide as that, and the box goes last. */
  row?: boolean;
  children?: ReactNode;
}

/** One that rests while its change is under way has `aria-busy`: the keyboard then goes on from it. */
export function Checkbox({ checked, onChange, row, children, ...input }: Props) {
  const ref = useFocusBack<HTMLInputElement>(input["aria-busy"] === true);
  return (
    <label className={row ? styles.row : styles.checkbox}>
      <span className={styles.box}>
        <input
          ref={ref}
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
