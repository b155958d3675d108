/*
 * Draws the birthday as one group of three controls, a month list and two digit fields, under a
 * single hint. The three share one message, read from the month's entry alone, and the same marks,
 * so an error flags them all at once.
 */
import { Field } from "../../foundation/controls/Field";
import { Hinted } from "../../foundation/controls/Hint";
import { Labelled } from "../../foundation/controls/Labelled";
import { Select } from "../../foundation/controls/Select";
import styles from "./BirthdayField.module.css";
import type { Bound } from "./fields";
import { MONTH_NAMES } from "./registration";

/**
 * The values are the names themselves, since requestOf looks the month up by name.
 */
const MONTHS = [
  { value: "", label: "Month", disabled: true },
  ...MONTH_NAMES.map((name) => ({ value: name, label: name })),
];

/**
 * Leaves error out, so that it doesn't reach the Field as a prop.
 */
const digitsOnly = ({ name, value, onChange }: Bound) => ({
  name,
  value,
  inputMode: "numeric" as const,
  // Strips before the form hears of it: typing "7." stores "7".
  onChange: (text: string) => onChange(text.replace(/\D/g, "")),
});

export function BirthdayField({ month, day, year }: Record<"month" | "day" | "year", Bound>) {
  return (
    <Hinted error={month.error} help="Used to confirm your age. Never shown on your profile.">
      {(marks) => (
        <fieldset className={styles.birthday}>
          <legend>Birthday</legend>
          <Labelled label="Month">
            {(id) => (
              <Select
                id={id}
                name={month.name}
                options={MONTHS}
                value={month.value}
                onChange={month.onChange}
                {...marks}
              />
            )}
          </Labelled>
          <Field label="Day" placeholder="Day" maxLength={2} {...digitsOnly(day)} {...marks} />
          <Field label="Year" placeholder="Year" maxLength={4} {...digitsOnly(year)} {...marks} />
        </fieldset>
      )}
    </Hinted>
  );
}
