import type { Role } from "../../../../bridge/records/constellations/ConstellationDetail";
import { Checkbox } from "../../../foundation/controls/Checkbox";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { Row } from "../../../foundation/rows/Row";
import { Card, SmallPrint, Subtitle } from "../../../foundation/rows/Section";
import { toggled } from "../../../foundation/toggled";
import { useConstellation } from "../../basics/here";
import { can, plural } from "../../basics/rights";
import { PERMISSIONS } from "./permissions";
import { useRoleChange } from "./useRoleChange";

interface Props {
  role: Role;
}

export function RolePermissions({ role }: Props) {
  const { kind, name, selfAssign } = role;
  const isOwner = kind === "owner";
  return (
    <>
      <Subtitle>
        <EmojiText text={`What ${isOwner ? "the Owner" : plural(name)} can do`} />
      </Subtitle>
      {isOwner || selfAssign ? (
        <SmallPrint>
          {isOwner
            ? "Everything, including transferring ownership and deleting the constellation."
            : "Nothing extra: members pick this role themselves, so it's a label everyone can see on their card."}
        </SmallPrint>
      ) : (
        <Card>
          {PERMISSIONS.map((permission) => (
            <PermissionRow key={permission.id} role={role} permission={permission} />
          ))}
        </Card>
      )}
    </>
  );
}

function PermissionRow({ role, permission }: Props & { permission: (typeof PERMISSIONS)[number] }) {
  const { id, label, about } = permission;
  const isMine = useConstellation((detail) => can(detail, id));
  const { disabled, busy, set } = useRoleChange(role);

  const change = (isOn: boolean) =>
    set(({ permissions }) => ({ permissions: toggled(permissions, id, isOn) }));

  return (
    <Row label={label} about={about}>
      {(control) => (
        <Checkbox
          {...control}
          checked={role.permissions.includes(id)}
          disabled={disabled || !isMine}
          aria-busy={busy}
          onChange={change}
        />
      )}
    </Row>
  );
}
