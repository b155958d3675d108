import type { Role } from "../../../../bridge/records/constellations/ConstellationDetail";
import { roleColorsOf } from "../../basics/colors";
import styles from "./RoleDot.module.css";

/** The colour of a role, before its name. */
export const RoleDot = ({ role }: { role: Pick<Role, "color"> }) => (
  <i className={styles.dot} style={{ background: roleColorsOf(role).dot }} />
);
