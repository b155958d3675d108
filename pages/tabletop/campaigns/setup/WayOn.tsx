import { Button } from "../../../foundation/controls/Button";
import { LAST_STEP, titleOf } from "./steps";
import styles from "./WayOn.module.css";

interface Props {
  step: number;
  /** What the way out is called. */
  closeLabel: string;
  /** Who is thanked for the rules. */
  credit: string;
  isSaving: boolean;
  isReady: boolean;
  onBack: () => void;
  onClose: () => void;
  /** Saves the step first. */
  onNext: () => void;
}

export function WayOn(props: Props) {
  const { step, closeLabel, credit, isSaving, isReady, onBack, onClose, onNext } = props;
  const isLast = step === LAST_STEP;
  // The second half of a double click would lead on once more.
  const once = (go: () => void) => (event: { detail: number }) => event.detail < 2 && go();
  return (
    <footer className={styles.wayOn}>
      <Button look="quiet" disabled={step === 1} onClick={once(onBack)}>
        Back
      </Button>
      <small>{credit}</small>
      {!isLast && (
        <Button look="quiet" onClick={onClose}>
          {closeLabel}
        </Button>
      )}
      <Button disabled={isSaving || !isReady} aria-busy={isSaving} onClick={once(onNext)}>
        {isLast ? "Finish setup" : `Next: ${titleOf(step + 1).toLowerCase()}`}
      </Button>
    </footer>
  );
}
