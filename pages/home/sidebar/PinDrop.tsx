import { useNebulaDrag } from "../../constellations/basics/drag";
import styles from "./PinDrop.module.css";

/** Says that a nebula can be dropped here, while one is on its way. */
export function PinDrop() {
  const { isDragged } = useNebulaDrag();
  return (
    isDragged && (
      <div aria-hidden="true" className={styles.place}>
        <p className={styles.banner}>Drop to pin it here</p>
      </div>
    )
  );
}
