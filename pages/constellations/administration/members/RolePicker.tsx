/*
 * Opens a popover at the pressed button with a checkbox for each role below the viewer's. No tick
 * is kept here: a change sends the member's whole list of role ids, and the boxes follow the
 * `member` prop, which the caller looks up in the constellation. That is why several roles can be
 * changed one after another while it stays open.
 */
import type { Member, Role } from "../../../../bridge/records/constellations/ConstellationDetail";
import { Checkbox } from "../../../foundation/controls/Checkbox";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { Popover } from "../../../foundation/layers/Popover";
import { toggled } from "../../../foundation/toggled";
import { api } from "../../basics/client";
import { useConstellation, useHere } from "../../basics/here";
import { memberOf, rolesBelowMe } from "../../basics/rights";
import { useOwnChange } from "../basics/changes";
import { RoleDot } from "../basics/RoleDot";
import styles from "./RolePicker.module.css";

interface Props {
  member: Member;
  at: Element;
  onClose: () => void;
}

/** The roles that I may give somebody, and take. It stays for the next. */
export function RolePicker({ member, at, onClose }: Props) {
  const roles = useConstellation((detail) => detail.roles);
  const me = useConstellation((detail) => detail.me);
  const label = `Roles for ${member.user.displayName}`;
  return (
    <Popover at={at} align="end" label={label} className={styles.picker} onClose={onClose}>
      {/* Their row may go to another place with a role, and leave this one under somebody else's. */}
      <p aria-hidden="true" className={styles.whose}>
        <EmojiText text={label} />
      </p>
      {rolesBelowMe({ roles, me }).map((role) => (
        <RoleOption key={role.id} role={role} member={member} />
      ))}
    </Popover>
  );
}

function RoleOption({ role, member }: Pick<Props, "member"> & { role: Role }) {
  const { constellationId } = useHere();
  const { disabled, busy, change } = useOwnChange();
  const { id } = member.user;

  const give = (isGiven: boolean) =>
    change(({ members }) => {
      const { roleIds } = memberOf(members, id) ?? member;
      // The request carries the full list, not the one role, so roles the viewer can't give have
      // to be sent along: somebody with `["warden"]` who gets Moth is sent with both ids. Sending
      // the visible ticks alone would take Warden away.
      return api.setMemberRoles(constellationId, id, toggled(roleIds, role.id, isGiven));
    });

  return (
    <Checkbox
      row
      checked={member.roleIds.includes(role.id)}
      disabled={disabled}
      aria-busy={busy}
      onChange={give}
    >
      <RoleDot role={role} />
      <span className={styles.name}>
        <EmojiText text={role.name} />
      </span>
    </Checkbox>
  );
}
