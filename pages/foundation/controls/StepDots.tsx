/*
 * Draws one dot for each step and has the whole row announced as a single image.
 */
import styles from "./StepDots.module.css";

interface Props {
  id?: string;
  step: number;
  steps: number;
}

/** How far one is on the way through a dialog. */
export function StepDots({ id, step, steps }: Props) {
  // With step 4 of 3 this says "Step 3 of 3", and every dot counts as done.
  const label = `Step ${Math.min(step, steps)} of ${steps}`;
  return (
    <div id={id} role="img" aria-label={label} className={styles.dots}>
      {Array.from({ length: steps }, (_, index) => index + 1).map((dot) => (
        <span key={dot} data-state={dot === step ? "now" : dot < step ? "done" : undefined} />
      ))}
    </div>
  );
}
