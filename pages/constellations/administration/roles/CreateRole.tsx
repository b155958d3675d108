/*
 * Adds a role with a fixed name and colour at the press of a button, leaving the rest to be edited
 * afterwards.
 */
import { Button } from "../../../foundation/controls/Button";
import { useHere } from "../../basics/here";
import { can } from "../../basics/rights";
import { adminApi } from "../basics/adminApi";
import { useOwnChange } from "../basics/changes";

/** A new role may do nothing that I may not. */
export function CreateRole() {
  const { constellationId } = useHere();
  const { disabled, busy, change } = useOwnChange();
  // The right is read from the `newest` detail that `change` hands in, not from the last render.
  // Without "invite" the role starts with an empty list.
  const create = () =>
    change((newest) =>
      adminApi.addRole(constellationId, {
        name: "New role",
        color: "green",
        permissions: can(newest, "invite") ? ["invite"] : [],
      }),
    );
  return (
    <Button small disabled={disabled} aria-busy={busy} onClick={create}>
      Create role
    </Button>
  );
}
