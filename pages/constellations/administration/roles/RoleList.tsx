import { memo, useMemo } from "react";
import type { StoreApi } from "zustand";
import type { Role } from "../../../../bridge/records/constellations/ConstellationDetail";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { GripIcon } from "../../../foundation/icons/people";
import { tabStopRef, useRowKeys } from "../../../foundation/rowKeys";
import { useConstellation } from "../../basics/here";
import { isGiven, mayChangeRole } from "../../basics/rights";
import { RoleDot } from "../basics/RoleDot";
import styles from "./RoleList.module.css";
import { type RoleMoves, useMovableRow, useRoleMoves } from "./useRoleMoves";

interface Props {
  /** The role that is open beside the list. */
  openId: string;
  onOpen: (id: string) => void;
}

export function RoleList({ openId, onOpen }: Props) {
  const roles = useConstellation((detail) => detail.roles);
  const ids = useMemo(() => roles.map(({ id }) => id), [roles]);
  const { tabStop, keys } = useRowKeys({ mark: "data-role", ids, openId });
  const moves = useRoleMoves();
  return (
    <div className={styles.list} {...keys}>
      <ul aria-label="Roles, highest first">
        {roles.map((role) => (
          <RoleRow
            key={role.id}
            isOpen={role.id === openId}
            {...{ role, tabStop, moves, onOpen }}
          />
        ))}
      </ul>
    </div>
  );
}

interface RowProps extends Pick<Props, "onOpen"> {
  role: Role;
  isOpen: boolean;
  tabStop: StoreApi<string>;
  moves: RoleMoves;
}

const RoleRow = memo(function RoleRow({ role, isOpen, tabStop, moves, onOpen }: RowProps) {
  const { id, name, memberCount } = role;
  const isMovable = useConstellation((detail) => isGiven(role) && mayChangeRole(detail, role));
  const movable = useMovableRow(id, moves);
  return (
    <li data-role={id} {...(isMovable && movable)}>
      <button
        ref={tabStopRef(tabStop, id)}
        type="button"
        aria-pressed={isOpen}
        aria-keyshortcuts={isMovable ? "Alt+Shift+ArrowUp Alt+Shift+ArrowDown" : undefined}
        onClick={() => onOpen(id)}
      >
        <RoleDot role={role} />
        <span>
          <EmojiText text={name} />
        </span>
        {isMovable && <GripIcon size={14} />}
        <small>{memberCount.toLocaleString()}</small>
      </button>
    </li>
  );
});
