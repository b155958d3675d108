import { type SyntheticEvent, useRef } from "react";
import styles from "./WhenField.module.css";

type Kind = "datetime-local" | "date" | "time";

/** Else a year takes six digits. */
const LATEST: Partial<Record<Kind, string>> = {
  "datetime-local": "9999-12-31T23:59",
  date: "9999-12-31",
};

interface Props {
  id?: string;
  label: string;
  type?: Kind;
  value: string;
  /** Half a date has no value either, but is bad. */
  onChange: (value: string, isBad: boolean) => void;
}

/** For a day, a time or both, on the clock of this computer. */
export function WhenField({ id, label, type = "datetime-local", value, onChange }: Props) {
  const wasBad = useRef(false);

  function tell({ currentTarget }: SyntheticEvent<HTMLInputElement>): void {
    const isBad = currentTarget.validity.badInput;
    if (currentTarget.value === value && isBad === wasBad.current) return;
    wasBad.current = isBad;
    onChange(currentTarget.value, isBad);
  }

  return (
    <input
      id={id}
      aria-label={label}
      type={type}
      max={LATEST[type]}
      className={styles.when}
      value={value}
      onChange={tell}
      // An empty field that is half filled in changes no value, and so tells of no change.
      onKeyDown={tell}
      onKeyUp={tell}
      onBlur={tell}
    />
  );
}
