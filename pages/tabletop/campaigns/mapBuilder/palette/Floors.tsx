import { useId } from "react";
import { MATERIALS } from "../../../basics/map/looks";
import { PanelPart } from "../../../table/PanelPart";
import { type Desk, useDesk, useDeskStore } from "../desk";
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
    <PanelPart title="Floors">
      <div role="radiogroup" aria-label="Floor material" className={styles.floors}>
        {MATERIALS.map(({ id, label, fill }) => {
          const take = () => desk.setState(withMaterial(id));
          return (
            <label key={id} className={styles.floor}>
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
    </PanelPart>
  );
}
