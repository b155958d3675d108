import type { Role } from "../../../../bridge/records/constellations/ConstellationDetail";
import { Button } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { Card } from "../../../foundation/rows/Section";
import { SwitchRow } from "../../../foundation/rows/SwitchRow";
import { useOnce } from "../../../foundation/rows/useOnce";
import { useConstellation, useHere } from "../../basics/here";
import { isGiven, mayChangeRole } from "../../basics/rights";
import { adminApi } from "../basics/adminApi";
import { useChanges } from "../basics/changes";
import { RoleColor } from "./RoleColor";
import styles from "./RoleEditor.module.css";
import { RoleName } from "./RoleName";
import { RolePermissions } from "./RolePermissions";
import { useRoleChange } from "./useRoleChange";

interface Props {
  role: Role;
}

/** All about one role, for everybody to see and for some to change. */
export function RoleEditor({ role }: Props) {
  const mayChange = useConstellation((detail) => mayChangeRole(detail, role));
  return (
    <div className={styles.editor}>
      <div className={styles.look}>
        <RoleName role={role} disabled={!mayChange} />
        {isGiven(role) && <RoleColor role={role} />}
      </div>
      {isGiven(role) && (
        <Card>
          {role.kind === "custom" && <PickRow role={role} />}
          <MentionRow role={role} />
        </Card>
      )}
      <RolePermissions role={role} />
      {isGiven(role) && mayChange && <DeleteRole role={role} />}
    </div>
  );
}

function PickRow({ role }: Props) {
  const { selfAssign, permissions } = role;
  const { disabled, busy, set } = useRoleChange(role);
  const isTooMighty = !selfAssign && permissions.length > 0;
  return (
    <SwitchRow
      label="Members can pick this role"
      about={
        <>
          It shows on the welcome screen and in “Your roles”. A role people pick themselves is a
          label: it can't have permissions.
          {isTooMighty && <b className={styles.hint}>Turn this role’s permissions off first</b>}
        </>
      }
      on={selfAssign}
      disabled={disabled || isTooMighty}
      busy={busy}
      onChange={(on) => set(() => ({ selfAssign: on }))}
    />
  );
}

function MentionRow({ role }: Props) {
  const { set, ...state } = useRoleChange(role);
  return (
    <SwitchRow
      label="Anyone can mention this role"
      about={
        <EmojiText
          text={`Lets members ping @${role.name} (people with “Mention @everyone, @here and all roles” always can)`}
        />
      }
      on={role.mentionable}
      {...state}
      onChange={(on) => set(() => ({ mentionable: on }))}
    />
  );
}

function DeleteRole({ role }: Props) {
  const { constellationId } = useHere();
  const { run } = useChanges();
  const { once, busy } = useOnce();
  return (
    <div>
      <Button
        small
        look="wary"
        {...once(() => run(() => adminApi.removeRole(constellationId, role.id)))}
        aria-busy={busy}
      >
        Delete this role
      </Button>
    </div>
  );
}
