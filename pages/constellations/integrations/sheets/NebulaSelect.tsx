import { Labelled } from "../../../foundation/controls/Labelled";
import { Select } from "../../../foundation/controls/Select";
import { nebulaLabel, useNebulasOf } from "./choices";

interface Props {
  label: string;
  kind?: "text" | "voice";
  /** A first choice for no nebula, by this name. */
  none?: string;
  value: string | null;
  onChange: (nebulaId: string | null) => void;
}

/** One that is not listed, since I don't see it, stays until another is picked. */
export function NebulaSelect({ label, kind = "text", none, value, onChange }: Props) {
  const nebulas = useNebulasOf(kind);
  const isListed = value === null || nebulas.some(({ id }) => id === value);
  const options = [
    ...(none ? [{ value: "", label: none }] : []),
    ...nebulas.map((nebula) => ({ value: nebula.id, label: nebulaLabel(nebula) })),
    ...(isListed ? [] : [{ value, label: "a nebula" }]),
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
