import { useState } from "react";
import type { Role } from "../../../../bridge/records/constellations/ConstellationDetail";
import { SmallPrint } from "../../../foundation/rows/Section";
import { useConstellation } from "../../basics/here";
import { RoleEditor } from "./RoleEditor";
import { RoleList } from "./RoleList";
import styles from "./RolesPage.module.css";

const firstToShow = (roles: readonly Role[]) =>
  roles.find(({ kind }) => kind === "moderator") ?? roles[1] ?? roles[0];

export function RolesPage() {
  const roles = useConstellation((detail) => detail.roles);
  const [openId, setOpenId] = useState(() => firstToShow(roles)?.id);
  const open = roles.find(({ id }) => id === openId) ?? roles[0];
  if (!open) return null;
  return (
    <div className={styles.page}>
      <SmallPrint>
        People get everything their highest role allows. Only roles below yours can be changed.
      </SmallPrint>
      <RoleList openId={open.id} onOpen={setOpenId} />
      {/* The focus comes here when the role that had it is deleted. */}
      <div tabIndex={-1} className={styles.open}>
        <RoleEditor key={open.id} role={open} />
      </div>
    </div>
  );
}
