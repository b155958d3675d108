import type { Role } from "../../../../bridge/records/constellations/ConstellationDetail";
import { Field } from "../../../foundation/controls/Field";
import { ROLE_NAME_MAX } from "../../basics/choices";
import { useHere } from "../../basics/here";
import { adminApi } from "../basics/adminApi";
import { useNameField } from "../basics/useNameField";

interface Props {
  role: Role;
  disabled: boolean;
}

export function RoleName({ role: { id, name }, disabled }: Props) {
  const { constellationId } = useHere();
  const { write, ...field } = useNameField({
    about: `role ${id}`,
    name,
    isThere: ({ roles }) => roles.some((role) => role.id === id),
    rename: (name) => adminApi.updateRole(constellationId, id, { name }),
  });
  return (
    <Field
      label="Role name"
      maxLength={ROLE_NAME_MAX}
      autoComplete="off"
      disabled={disabled}
      {...field}
      onChange={write}
    />
  );
}
