import { useId, useState } from "react";
import { Button, LinkButton } from "../../../foundation/controls/Button";
import { StepDots } from "../../../foundation/controls/StepDots";
import { Dialog } from "../../../foundation/dialogs/Dialog";
import type { FirstRunProps } from "../../../home/basics/FirstRunProps";
import { ClosingCard } from "./ClosingCard";
import { FriendsStep } from "./FriendsStep";
import { LookStep } from "./LookStep";
import { ProfileStep } from "./ProfileStep";
import styles from "./WelcomeFlow.module.css";
import { WelcomeGarden } from "./WelcomeGarden";

const LAST_STEP = 3;
const CLOSING = LAST_STEP + 1;

interface Props extends FirstRunProps {
  onDone: () => void;
}

/** Three steps that a new person can take, and a few words on where things are. */
export function WelcomeFlow({ me, onFriendsChanged, onStatusText, onDone }: Props) {
  const [step, setStep] = useState(1);
  const [farthest, setFarthest] = useState(1);
  const [statusText, setStatusText] = useState("");
  const id = useId();

  function goOn() {
    if (step === 1 && statusText.trim()) onStatusText(statusText.trim());
    setStep(step + 1);
    setFarthest(Math.max(farthest, step + 1));
  }

  /** A step that was shown stays, with all that was typed there and is under way. */
  const place = (own: number) => ({ titleId: `${id}-${own}`, shown: step === own });

  return (
    <Dialog
      staysOnPress
      aria-labelledby={`${id}-${step}`}
      aria-describedby={`${id}-dots`}
      width={920}
      className={styles.dialog}
      onClose={onDone}
    >
      <WelcomeGarden step={step} />
      <div className={styles.page}>
        <div className={styles.top}>
          <StepDots id={`${id}-dots`} step={step} steps={LAST_STEP} />
          {step < CLOSING && <LinkButton onClick={onDone}>Skip for now</LinkButton>}
        </div>
        <ProfileStep
          {...place(1)}
          me={me}
          statusText={statusText}
          onStatusText={setStatusText}
          onNext={goOn}
        />
        <LookStep {...place(2)} />
        {farthest >= 3 && <FriendsStep {...place(3)} me={me} onFriendsChanged={onFriendsChanged} />}
        {step === CLOSING ? (
          <ClosingCard {...place(CLOSING)} onDone={onDone} />
        ) : (
          <div className={styles.bottom}>
            <Button
              look="quiet"
              style={{ visibility: step === 1 ? "hidden" : undefined }}
              onClick={() => setStep(step - 1)}
            >
              Back
            </Button>
            <Button onClick={goOn}>{step < LAST_STEP ? "Next" : "Start chatting"}</Button>
          </div>
        )}
      </div>
    </Dialog>
  );
}
