import { type KeyboardEvent, type ReactNode, type SubmitEvent, useState } from "react";
import type { OnboardingQuestion } from "../../../../bridge/records/constellations/Onboarding";
import { useDraft } from "../../../foundation/answers/drafts";
import { Button } from "../../../foundation/controls/Button";
import { StepDots } from "../../../foundation/controls/StepDots";
import { useStepFocus } from "../../../foundation/layers/useStepFocus";
import { isUnanswered, type Picks, withoutGone } from "./outcome";
import { QuestionStep } from "./QuestionStep";
import styles from "./Questions.module.css";

interface Props {
  questions: readonly OnboardingQuestion[];
  /** What was answered before. */
  earlier: Picks;
  /** Stands where the way back does later. */
  way?: ReactNode;
  busy?: boolean;
  /** Tells these answers from all others, where they count. */
  about?: string;
  onFinish: (picks: Picks) => void;
}

/** The questions, one at a time. Whoever writes them may change them meanwhile. */
export function Questions(props: Props) {
  const { questions, earlier, way, busy = false, about, onFinish } = props;
  const { fields: changed, change } = useDraft<Picks>({}, about);
  const [place, setPlace] = useState({ index: 0, id: questions[0]?.id });
  const picks = withoutGone(questions, { ...earlier, ...changed });
  const last = questions.length - 1;
  const found = questions.findIndex(({ id }) => id === place.id);
  const index = found < 0 ? Math.min(place.index, last) : found;
  const question = questions[index];
  const step = useStepFocus(question?.id);
  if (!question) return null;
  const rests = busy || isUnanswered(question, picks);

  const go = (to: number) => setPlace({ index: to, id: questions[to]?.id });

  function goOn(): void {
    if (rests) return;
    // One that was passed may have become another since.
    const open = questions.findIndex((each) => isUnanswered(each, picks));
    if (index < last) go(index + 1);
    else if (open < 0) onFinish(picks);
    else go(open);
  }

  function submit(event: SubmitEvent): void {
    event.preventDefault();
    goOn();
  }

  /** From its words too: buttons and answers have the key for themselves. */
  function onKeyDown({ key, repeat, target, currentTarget }: KeyboardEvent<HTMLFormElement>): void {
    const isOnWords = !(target as Element).closest("button, input");
    if (key === "Enter" && !repeat && isOnWords) currentTarget.requestSubmit();
  }

  return (
    <form tabIndex={-1} className={styles.flow} onSubmit={submit} onKeyDown={onKeyDown}>
      <StepDots step={index + 1} steps={questions.length + 1} />
      <div key={question.id} ref={step} className={styles.step}>
        <QuestionStep
          question={question}
          index={index}
          count={questions.length}
          picked={picks[question.id] ?? []}
          onPick={(picked) => change({ [question.id]: picked })}
        />
      </div>
      <footer className={styles.ways}>
        {index > 0 ? (
          <Button key="back" look="quiet" onClick={({ detail }) => detail < 2 && go(index - 1)}>
            ← Back
          </Button>
        ) : (
          way
        )}
        <Button
          type="submit"
          disabled={rests}
          aria-busy={busy}
          // The second half of a double click would pass the next question.
          onClick={(event) => event.detail > 1 && event.preventDefault()}
        >
          {index === last ? "Finish" : "Next"}
        </Button>
      </footer>
    </form>
  );
}
