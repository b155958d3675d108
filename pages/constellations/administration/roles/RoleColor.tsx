import type { Role } from "../../../../bridge/records/constellations/ConstellationDetail";
import { useFocusBack } from "../../../foundation/useFocusBack";
import { roleColorsOf } from "../../basics/colors";
import { ROLE_COLOR_CHOICES } from "../../basics/kinds";
import styles from "./RoleColor.module.css";
import { useRoleChange } from "./useRoleChange";

interface Props {
  role: Role;
}

export function RoleColor({ role, disabled }: Props & { disabled: boolean }) {
  return (
    <fieldset aria-label="Role color" disabled={disabled} className={styles.colors}>
      <span aria-hidden="true">Role color</span>
      {ROLE_COLOR_CHOICES.map((color) => (
        <Swatch key={color.id} role={role} color={color} />
      ))}
    </fieldset>
  );
}

function Swatch({ role, color }: Props & { color: (typeof ROLE_COLOR_CHOICES)[number] }) {
  const { rests, busy, send } = useRoleChange(role);
  const ref = useFocusBack(busy);
  return (
    <button
      ref={ref}
      type="button"
      aria-label={color.name}
      title={color.name}
      aria-pressed={color.id === role.color}
      disabled={rests}
      aria-busy={busy}
      style={{ background: roleColorsOf({ color: color.id }).dot }}
      onClick={() => send(() => ({ color: color.id }))}
    />
  );
}
