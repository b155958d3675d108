/*
 * Offers numbers through a Select that is given strings: each value becomes text on the way in,
 * and Number turns the chosen text back on the way out.
 */
import { Select } from "../../../../foundation/controls/Select";

interface Props {
  label: string;
  options: readonly { value: number; name: string }[];
  value: number;
  onChange: (value: number) => void;
}

/** One of a few numbers, within a sentence. */
export const NumberSelect = ({ label, options, value, onChange }: Props) => (
  <Select
    aria-label={label}
    options={options.map((option) => ({ value: `${option.value}`, label: option.name }))}
    value={`${value}`}
    onChange={(chosen) => onChange(Number(chosen))}
  />
);
