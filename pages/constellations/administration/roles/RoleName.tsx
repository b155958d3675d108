import type { KeyboardEvent } from "react";
import type { Role } from "../../../../bridge/records/constellations/ConstellationDetail";
import { useDraft } from "../../../foundation/answers/drafts";
import { Field } from "../../../foundation/controls/Field";
import { api } from "../../basics/client";
import { useHere } from "../../basics/here";
import { ROLE_NAME_MAX } from "../../basics/kinds";
import { adminApi } from "../basics/adminApi";
import { useChanges } from "../basics/changes";
import { pressEnds } from "../basics/pressEnds";

interface Props {
  role: Role;
  disabled: boolean;
}

/** It is saved when the field is left. */
export function RoleName({ role, disabled }: Props) {
  const { constellationId } = useHere();
  const { run } = useChanges();
  const { fields, change, forget } = useDraft({ name: role.name });

  async function save(): Promise<void> {
    const name = fields.name.trim();
    const isNew = name !== "" && name !== role.name;
    if (isNew) {
      // What is pressed would rest while the name is saved.
      await pressEnds();
      const hasWorked = await run(({ roles }) =>
        // The press may have been the one that deletes it.
        roles.some(({ id }) => id === role.id)
          ? adminApi.updateRole(constellationId, role.id, { name })
          : api.get(constellationId),
      );
      if (!hasWorked) return;
    }
    forget(fields);
  }

  return (
    <Field
      label="Role name"
      maxLength={ROLE_NAME_MAX}
      autoComplete="off"
      disabled={disabled}
      value={fields.name}
      onChange={(name) => change({ name })}
      onBlur={() => void save()}
      onKeyDown={({ key, currentTarget }: KeyboardEvent<HTMLInputElement>) => {
        if (key === "Enter") currentTarget.blur();
      }}
    />
  );
}
