import { Labelled } from "../../../foundation/controls/Labelled";
import { Select } from "../../../foundation/controls/Select";

export interface ChoiceProps {
  label: string;
  /** A first choice for null, by this name. */
  none?: string;
  choices: readonly { id: string; name: string }[];
  /** What one is called that isn't listed. It stays until another is picked. */
  unlisted?: string;
  value: string | null;
  onChange: (id: string | null) => void;
}

/** One of what a constellation has, such as its categories. */
export function Choice({ label, none, choices, unlisted, value, onChange }: ChoiceProps) {
  const isListed = value === null || choices.some(({ id }) => id === value);
  const options = [
    ...(none ? [{ value: "", label: none }] : []),
    ...choices.map(({ id, name }) => ({ value: id, label: name })),
    ...(isListed || !unlisted ? [] : [{ value, label: unlisted, disabled: true }]),
  ];
  return (
    <Labelled label={label}>
      {(id) => (
        <Select
          id={id}
          options={options}
          value={value ?? ""}
          onChange={(next) => onChange(next || null)}
        />
      )}
    </Labelled>
  );
}
