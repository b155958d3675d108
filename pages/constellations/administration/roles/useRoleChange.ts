import type { Role } from "../../../../bridge/records/constellations/ConstellationDetail";
import { useConstellation, useHere } from "../../basics/here";
import { mayChangeRole } from "../../basics/rights";
import { adminApi, type RoleChange } from "../basics/adminApi";
import { useOwnChange } from "../basics/changes";

/** For a control that changes one thing of a role. `set` gets the role as it is when its turn has come. */
export function useRoleChange(role: Role) {
  const { constellationId } = useHere();
  const mayChange = useConstellation((detail) => mayChangeRole(detail, role));
  const { disabled, busy, change } = useOwnChange();
  return {
    disabled: !mayChange || disabled,
    busy,
    set: (changesOf: (newest: Role) => RoleChange) =>
      change(({ roles }) => {
        const newest = roles.find(({ id }) => id === role.id) ?? role;
        return adminApi.updateRole(constellationId, role.id, changesOf(newest));
      }),
  };
}
