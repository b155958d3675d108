import { useId } from "react";
import { MATERIALS } from "../../../basics/map/looks";
import { type Desk, useDesk, useDeskStore } from "../desk";
import { Group } from "../Group";
import styles from "./Floors.module.css";

/** Whoever takes one wants to use it. */
const withMaterial =
  (material: string) =>
  ({ tool }: Desk): Partial<Desk> => ({ material, tool: tool === "paint" ? tool : "room" });

export function Floors() {
  const desk = useDeskStore();
  const material = useDesk((now) => now.material);
  const name = useId();
  return (
    <Group title="Floors">
      <div role="radiogroup" aria-label="Floor material" className={styles.floors}>
        {MATERIALS.map(({ id, label, fill }) => {
          const take = () => desk.setState(withMaterial(id));
          return (
            <label key={id}>
              <input
                type="radio"
                name={name}
                checked={id === material}
                onChange={take}
                // It may be chosen already, while another tool is.
                onClick={take}
              />
              <i style={{ background: fill }} />
              {label}
            </label>
          );
        })}
      </div>
    </Group>
  );
}
