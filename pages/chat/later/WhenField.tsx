import type { KeyboardEvent, Ref } from "react";
import { Field } from "../../foundation/controls/Field";
import { Month } from "./Month";
import styles from "./WhenField.module.css";

/** Else a year takes six digits. */
const LATEST = "9999-12-31T23:59";

/** The browser's own calendar also opens by these keys. */
function keepItClosed(event: KeyboardEvent): void {
  const { key, altKey } = event;
  if (key === " " || key === "F4" || (altKey && key === "ArrowDown")) event.preventDefault();
}

interface Props {
  ref?: Ref<HTMLInputElement>;
  label: string;
  /** This and `value` are written as `localInputValue` gives them. */
  earliest: string;
  value: string;
  onChange: (value: string) => void;
}

/** A date and a time to type, and the days to pick from in place of the browser's own calendar. */
export function WhenField({ earliest, value, onChange, ...field }: Props) {
  const [firstDay = "", firstTime] = earliest.split("T");
  const [day = "", time = firstTime] = value.split("T");

  function pick(next: string): void {
    const moment = `${next}T${time}`;
    // The first day may be half over.
    onChange(moment > earliest ? moment : earliest);
  }

  return (
    <div className={styles.when}>
      <Field
        type="datetime-local"
        className={styles.field}
        min={earliest}
        max={LATEST}
        value={value}
        onChange={onChange}
        onKeyDown={keepItClosed}
        {...field}
      />
      <Month earliest={firstDay} chosen={day} onPick={pick} />
    </div>
  );
}
