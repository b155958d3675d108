import type { Role } from "../../../../bridge/records/constellations/ConstellationDetail";
import { useBusy } from "../../../foundation/answers/useBusy";
import { useConstellation, useHere } from "../../basics/here";
import { mayChangeRole } from "../../basics/rights";
import { adminApi, type RoleChange } from "../basics/adminApi";
import { useChanges, useIsBusy } from "../basics/changes";

/**
 * For a control that changes one thing of a role. It rests while anything is changed, and has the focus again
 * after its own change. `change` gets the role as it is when its turn has come.
 */
export function useRoleChange(role: Role) {
  const { constellationId } = useHere();
  const mayChange = useConstellation((detail) => mayChangeRole(detail, role));
  const { run } = useChanges();
  const isAnyBusy = useIsBusy();
  const [busy, once] = useBusy();
  const send = (change: (newest: Role) => RoleChange) =>
    void once(() =>
      run(({ roles }) => {
        const newest = roles.find(({ id }) => id === role.id) ?? role;
        return adminApi.updateRole(constellationId, role.id, change(newest));
      }),
    );
  return { rests: !mayChange || isAnyBusy, busy, send };
}
