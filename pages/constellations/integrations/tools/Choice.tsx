import { Labelled } from "../../../foundation/controls/Labelled";
import { Select } from "../../../foundation/controls/Select";

interface Props {
  label: string;
  /** The first choice, which is null. */
  none: string;
  choices: readonly { id: string; name: string }[];
  /** What one is called that isn't listed. It stays until another is picked. */
  unlisted?: string;
  value: string | null;
  onChange: (id: string | null) => void;
}

/** One of the roles or categories, or none. */
export function Choice({ label, none, choices, unlisted, value, onChange }: Props) {
  const isListed = value === null || choices.some(({ id }) => id === value);
  const options = [
    { value: "", label: none },
    ...choices.map(({ id, name }) => ({ value: id, label: name })),
    ...(isListed || !unlisted ? [] : [{ value, label: unlisted }]),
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
