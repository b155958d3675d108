import look from "../../foundation/look/look.css?raw";
import styles from "../Gallery.module.css";
import { Captioned, Specimen } from "../Specimen";

/** The colours of `look.css` before its first accent, in the groups that its blank lines make. */
const GROUPS = look
  .slice(0, look.indexOf(":root[data-accent"))
  .split("\n\n")
  .map((lines) => lines.match(/--[\w-]+(?=: (?:light-dark|color-mix))/g))
  .filter((roles) => roles !== null);

export function Section() {
  return GROUPS.map((roles) => (
    <Specimen key={roles[0]} title={`${roles[0].slice(2)} and its kin`}>
      {roles.map((role) => (
        <Captioned key={role} caption={role.slice(2)}>
          <span className={styles.swatch} style={{ background: `var(${role})` }} />
        </Captioned>
      ))}
    </Specimen>
  ));
}
