import { Labelled } from "../../../foundation/controls/Labelled";
import { Select } from "../../../foundation/controls/Select";
import { useConstellation } from "../../basics/here";
import { useGivableRoles } from "./choices";

interface Props {
  label: string;
  /** Null for a plain member. */
  value: string | null;
  onChange: (roleId: string | null) => void;
}

/** The role of a bot. One that I can't give stays until another is picked. */
export function RoleSelect({ label, value, onChange }: Props) {
  const givable = useGivableRoles();
  const current = useConstellation(({ roles }) => roles.find(({ id }) => id === value));
  const isListed = !value || givable.some(({ id }) => id === value);
  const options = [
    { value: "", label: "Member only" },
    ...givable.map(({ id, name }) => ({ value: id, label: name })),
    ...(isListed ? [] : [{ value, label: current?.name ?? "a role", disabled: true }]),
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
