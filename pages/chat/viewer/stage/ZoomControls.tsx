/*
 * Shows the scale in percent of the picture's own size, with buttons to step it or return to fit.
 * It holds no state: each press goes to the parent, and the new layout comes back as a prop.
 */
import { IconButton } from "../../../foundation/controls/IconButton";
import { PlusIcon } from "../../../foundation/icons/editing";
import { MinimizeIcon } from "../../../foundation/icons/layouts";
import styles from "./ZoomControls.module.css";
import type { Layout, Way } from "./zoom";

interface Props {
  layout: Layout;
  /** Not before the picture's size is known. */
  canZoom: boolean;
  step: (way: Way) => void;
  fit: () => void;
}

/**
 * With aria-disabled the buttons still take presses, which then change nothing: a step out at fit
 * gives fit again, one in at the largest stays at 8, and zoomTo keeps the view while no size is
 * known.
 */
export function ZoomControls({ layout, canZoom, step, fit }: Props) {
  const isAtFit = layout.zoom === null;
  // Neither button is ever `disabled`, which would drop the focus of whoever zooms with the keyboard.
  return (
    <fieldset className={styles.controls} aria-label="Zoom">
      <IconButton label="Zoom out" aria-disabled={isAtFit} onClick={() => step("out")}>
        <MinimizeIcon size={18} />
      </IconButton>
      <span className={styles.value} aria-live="polite">
        {Math.round(layout.scale * 100)}%
      </span>
      <IconButton
        label="Zoom in"
        aria-disabled={!canZoom || layout.isLargest}
        onClick={() => step("in")}
      >
        <PlusIcon />
      </IconButton>
      <button type="button" className={styles.fit} aria-pressed={isAtFit} onClick={fit}>
        Fit
      </button>
    </fieldset>
  );
}
