import { Labelled } from "../../../foundation/controls/Labelled";
import { Select } from "../../../foundation/controls/Select";
import { CLOSE_DAYS_CHOICES } from "../../basics/kinds";

const CHOICES = CLOSE_DAYS_CHOICES.map((days) => ({
  value: `${days}`,
  label: `${days} ${days === 1 ? "day" : "days"} (a reply reopens)`,
}));

interface Props {
  value: number;
  onChange: (days: number) => void;
  what: "trails" | "signals";
}

/** After how many days without a reply they close. */
export const CloseDaysField = ({ value, onChange, what }: Props) => (
  <Labelled label={`Quiet ${what} close after`}>
    {(id) => (
      <Select
        id={id}
        options={CHOICES}
        value={`${value}`}
        onChange={(days) => onChange(Number(days))}
      />
    )}
  </Labelled>
);
