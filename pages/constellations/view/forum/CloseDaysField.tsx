/*
 * Draws a labelled select for the number of quiet days after which trails or signals close, and
 * hands the picked number to its owner, who keeps the value.
 */
import { Labelled } from "../../../foundation/controls/Labelled";
import { Select } from "../../../foundation/controls/Select";
import { counted } from "../../../foundation/text/counted";
import { CLOSE_DAYS_CHOICES } from "../../basics/choices";

/**
 * Made once on load, as the choices are the same for trails and signals.
 */
const CHOICES = CLOSE_DAYS_CHOICES.map((days) => ({
  value: days,
  label: `${counted(days, "day")} (a reply reopens)`,
}));

interface Props {
  value: number;
  onChange: (days: number) => void;
  what: "trails" | "signals";
}

/** After how many days without a reply they close. */
export const CloseDaysField = ({ value, onChange, what }: Props) => (
  <Labelled label={`Quiet ${what} close after`}>
    {(id) => <Select id={id} options={CHOICES} value={value} onChange={onChange} />}
  </Labelled>
);
