import { type PanZoom, useDrawnByView } from "../../../basics/map/panZoom";
import styles from "./ZoomControl.module.css";

const STEP = 1.25;

export function ZoomControl({ panZoom }: { panZoom: PanZoom }) {
  // Drawn by its style: as words of the button, the number would have to stand in its name.
  const whole = useDrawnByView<HTMLButtonElement>(panZoom, ({ dataset }, { z }) => {
    dataset.zoom = `${Math.round(z * 100)}%`;
  });
  return (
    <fieldset aria-label="Zoom" className={styles.zoom}>
      <button
        type="button"
        className={styles.button}
        aria-label="Zoom out"
        onClick={() => panZoom.zoomAt(1 / STEP)}
      >
        −
      </button>
      <button
        ref={whole}
        type="button"
        className={styles.button}
        aria-label="Fit the map"
        title="Fit the map"
        onClick={panZoom.fit}
      />
      <button
        type="button"
        className={styles.button}
        aria-label="Zoom in"
        onClick={() => panZoom.zoomAt(STEP)}
      >
        +
      </button>
    </fieldset>
  );
}
