/*
 * Plays the onboarding through in a dialog, with the questions as they are in the draft. It has
 * two steps: Questions hands its picks to setPicks, and from then on AllSet shows the outcome
 * worked out from them. Closing is possible at both steps and drops the picks, which live in this
 * component alone.
 */
import { useState } from "react";
import type { OnboardingQuestion } from "../../../../../bridge/records/constellations/Onboarding";
import { Button } from "../../../../foundation/controls/Button";
import { Dialog } from "../../../../foundation/dialogs/Dialog";
import { useStepFocus } from "../../../../foundation/layers/useStepFocus";
import { useConstellation } from "../../../basics/here";
import { AllSet } from "../AllSet";
import { outcomeFor, type Picks } from "../outcome";
import { Questions } from "../Questions";
import styles from "./Preview.module.css";

interface Props {
  questions: readonly OnboardingQuestion[];
  onClose: () => void;
}

/**
 * Outside the component, so that each render passes the same object.
 */
const NONE = {};

/** The questions as a newcomer would see them. Nothing is sent. */
export function Preview({ questions, onClose }: Props) {
  const detail = useConstellation((each) => each);
  // Also tells the step: null while the questions are asked. An empty object of picks counts as
  // finished, since it is truthy.
  const [picks, setPicks] = useState<Picks | null>(null);
  const step = useStepFocus(picks);
  const { name } = detail;
  return (
    <Dialog
      staysOnPress
      aria-label={picks ? `Your ${name}` : `${name} questions`}
      width={640}
      className={styles.preview}
      onClose={onClose}
    >
      <div ref={step} className={styles.content}>
        {picks ? (
          <AllSet isPreview outcome={outcomeFor(detail, questions, picks)} onDone={onClose} />
        ) : (
          <Questions
            questions={questions}
            earlier={NONE}
            way={
              <Button look="quiet" onClick={onClose}>
                Close preview
              </Button>
            }
            onFinish={setPicks}
          />
        )}
      </div>
    </Dialog>
  );
}
