import { useRef } from "react";
import { ConfirmDialog } from "../../../foundation/dialogs/ConfirmDialog";
import { useLeaveGuard } from "../../../foundation/dialogs/useLeaveGuard";
import { useAfterChange } from "../../../foundation/useAfterChange";
import { creditFor } from "../../rules/rulesSets";
import { CfWindow } from "../../table/CfWindow";
import { EveningStep } from "./EveningStep";
import { PlayersStep } from "./PlayersStep";
import { RulesStep } from "./RulesStep";
import { SceneStep } from "./SceneStep";
import styles from "./SetupWizard.module.css";
import { StepList } from "./StepList";
import { LAST_STEP, titleOf } from "./steps";
import { StoryStep } from "./story/StoryStep";
import { useSetup } from "./useSetup";
import { WayOn } from "./WayOn";

interface Props {
  /** At the first step for a new campaign, at the second as its settings. */
  start: 1 | 2;
  onClose: () => void;
  /** Ends once the scene is there. */
  onScene: (how: "upload" | "build") => Promise<void>;
}

/** Sets a campaign up, step by step. Later it holds the campaign's settings. */
export function SetupWizard({ start, onClose, onScene }: Props) {
  const isNew = start === 1;
  const setup = useSetup(start, onClose);
  const { step, setStep, story, rules } = setup;
  const screen = useRef<HTMLElement>(null);
  const { attempt, closing, question } = useLeaveGuard(screen);
  const ways = closing(onClose);
  useAfterChange(step, (isFirst) => !isFirst && !question && screen.current?.focus());

  return (
    <CfWindow label="Campaign setup" width={1040} className={styles.window} {...ways}>
      <StepList
        isNew={isNew}
        name={story.fields.name.trim()}
        step={step}
        saved={setup.saved}
        onStep={setStep}
      />
      <section
        key={step}
        ref={screen}
        aria-label={`Step ${step} of ${LAST_STEP}`}
        tabIndex={-1}
        className={styles.step}
      >
        <header data-written={setup.isWritten}>
          <p>{`Step ${step} of ${LAST_STEP}`}</p>
          <h2>{step === 1 ? "New story or one you’re in the middle of?" : titleOf(step)}</h2>
        </header>
        {step === 1 && <StoryStep draft={story} isSaving={setup.isSaving} />}
        {step === 2 && <RulesStep draft={rules} />}
        {step === 3 && <PlayersStep {...story.fields} />}
        {step === 4 && <SceneStep onScene={onScene} leave={attempt} />}
        {step === LAST_STEP && <EveningStep draft={setup.evening} hub={setup.hub} />}
      </section>
      <WayOn
        step={step}
        closeLabel={isNew ? "Skip setup" : "Close"}
        credit={creditFor(rules.fields.rules)}
        isSaving={setup.isSaving}
        isReady={step !== 1 || story.fields.name.trim() !== ""}
        onBack={() => setStep(step - 1)}
        onClose={isNew ? onClose : ways.onClose}
        onNext={setup.next}
      />
      {question && (
        <ConfirmDialog
          danger
          title="Leave the setup without saving?"
          message="What you’ve chosen and typed here will be lost."
          confirmLabel="Leave"
          {...question}
        />
      )}
    </CfWindow>
  );
}
