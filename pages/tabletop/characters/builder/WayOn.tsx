import type { MouseEvent } from "react";
import { Button } from "../../../foundation/controls/Button";
import styles from "./WayOn.module.css";
import { STEPS, type WorkedOut } from "./workOut";

interface Props extends Pick<WorkedOut, "open" | "firstOpen"> {
  step: number;
  isSaving: boolean;
  /** Who is thanked for the rules. */
  credit: string;
  onStep: (step: number) => void;
  onCreate: () => void;
}

/** From one step to the next, and from the last one to the table. */
export function WayOn({ step, open, firstOpen, isSaving, credit, onStep, onCreate }: Props) {
  const next = STEPS[step + 1];
  const missing = next ? open[step] : null;
  // The second half of a double click would lead on once more.
  const to = (at: number) => (event: MouseEvent) => event.detail < 2 && onStep(at);
  return (
    <footer className={styles.wayOn}>
      <div>
        {step > 0 && (
          <Button look="quiet" onClick={to(step - 1)}>
            Back
          </Button>
        )}
        {next ? (
          <Button key="next" disabled={Boolean(missing)} onClick={to(step + 1)}>
            {`Next: ${next.toLowerCase()}`}
          </Button>
        ) : (
          <Create isReady={firstOpen === null} isSaving={isSaving} onCreate={onCreate} />
        )}
      </div>
      <p role="status">{missing}</p>
      <small>{credit}</small>
    </footer>
  );
}

interface CreateProps extends Pick<Props, "isSaving" | "onCreate"> {
  isReady: boolean;
}

function Create({ isReady, isSaving, onCreate }: CreateProps) {
  const words = isReady ? "Bring them to the table" : "Finish the steps marked open";
  return (
    <Button disabled={!isReady || isSaving} aria-busy={isSaving} onClick={onCreate}>
      {isSaving ? "Saving…" : words}
    </Button>
  );
}
