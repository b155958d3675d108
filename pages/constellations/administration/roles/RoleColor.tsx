import type { Role } from "../../../../bridge/records/constellations/ConstellationDetail";
import { ROLE_COLOR_CHOICES } from "../../basics/choices";
import { roleColorsOf } from "../../basics/colors";
import { Swatch, Swatches } from "../basics/Swatches";
import styles from "./RoleColor.module.css";
import { useRoleChange } from "./useRoleChange";

interface Props {
  role: Role;
}

export const RoleColor = ({ role }: Props) => (
  <div className={styles.color}>
    <span aria-hidden="true">Role color</span>
    <Swatches label="Role color">
      {ROLE_COLOR_CHOICES.map((choice) => (
        <Choice key={choice.id} role={role} choice={choice} />
      ))}
    </Swatches>
  </div>
);

function Choice({ role, choice }: Props & { choice: (typeof ROLE_COLOR_CHOICES)[number] }) {
  const { id, name } = choice;
  const { set, ...state } = useRoleChange(role);
  return (
    <Swatch
      name={name}
      color={roleColorsOf({ color: id }).dot}
      isChosen={id === role.color}
      {...state}
      onChoose={() => set(() => ({ color: id }))}
    />
  );
}
