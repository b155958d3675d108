/*
 * Draws the builder's steps as a row of buttons and reports the place of a pressed one through
 * onStep, keeping no state of its own.
 */
import styles from "./StepList.module.css";
import { STEPS, type WorkedOut } from "./workOut";

interface Props extends Pick<WorkedOut, "open" | "firstOpen"> {
  step: number;
  onStep: (step: number) => void;
}

/** Leads back to what is done, and on as far as that goes. */
export const StepList = ({ open, firstOpen, step, onStep }: Props) => (
  <ol aria-label="Builder steps" className={styles.steps}>
    {STEPS.map((name, at) => {
      const isHere = at === step;
      const isDone = !isHere && open[at] === null;
      // With firstOpen at 2, steps 0 to 2 can be pressed and those from 3 on are disabled, save
      // for the one somebody is already on.
      const missing = firstOpen !== null && at > firstOpen && !isHere ? STEPS[firstOpen] : null;
      return (
        <li key={name}>
          <button
            type="button"
            aria-current={isHere ? "step" : undefined}
            data-done={isDone}
            title={missing ? `Finish ${missing} first` : isDone ? "Done" : undefined}
            disabled={missing !== null}
            onClick={() => onStep(at)}
          >
            {name}
          </button>
        </li>
      );
    })}
  </ol>
);
