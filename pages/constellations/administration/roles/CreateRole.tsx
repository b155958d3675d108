import { useBusy } from "../../../foundation/answers/useBusy";
import { Button } from "../../../foundation/controls/Button";
import { useHere } from "../../basics/here";
import { can } from "../../basics/rights";
import { adminApi } from "../basics/adminApi";
import { useChanges, useIsBusy } from "../basics/changes";

/** A new role may do nothing that I may not. */
export function CreateRole() {
  const { constellationId } = useHere();
  const { run } = useChanges();
  const isAnyBusy = useIsBusy();
  const [busy, once] = useBusy();
  const create = () =>
    once(() =>
      run((newest) =>
        adminApi.addRole(constellationId, {
          name: "New role",
          color: "green",
          permissions: can(newest, "invite") ? ["invite"] : [],
        }),
      ),
    );
  return (
    <Button small disabled={isAnyBusy} aria-busy={busy} onClick={create}>
      Create role
    </Button>
  );
}
