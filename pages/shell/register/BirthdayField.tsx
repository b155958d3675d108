import { Field } from "../../foundation/controls/Field";
import styles from "./BirthdayField.module.css";
import type { Bound } from "./fields";
import { Hinted } from "./Hint";
import { MONTH_NAMES } from "./registration";

const digitsOnly = ({ name, value, onChange }: Bound) => ({
  name,
  value,
  inputMode: "numeric" as const,
  onChange: (text: string) => onChange(text.replace(/\D/g, "")),
});

export function BirthdayField({ month, day, year }: Record<"month" | "day" | "year", Bound>) {
  return (
    <Hinted error={month.error} help="Used to confirm your age. Never shown on your profile.">
      {(marks) => (
        <fieldset className={styles.birthday}>
          <legend>Birthday</legend>
          <select
            name={month.name}
            aria-label="Month"
            value={month.value}
            onChange={(event) => month.onChange(event.target.value)}
            {...marks}
          >
            <option value="" disabled>
              Month
            </option>
            {MONTH_NAMES.map((name) => (
              <option key={name}>{name}</option>
            ))}
          </select>
          <Field label="Day" placeholder="Day" maxLength={2} {...digitsOnly(day)} {...marks} />
          <Field label="Year" placeholder="Year" maxLength={4} {...digitsOnly(year)} {...marks} />
        </fieldset>
      )}
    </Hinted>
  );
}
