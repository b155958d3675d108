import type { OnboardingQuestion } from "../../../../../bridge/records/constellations/Onboarding";
import { useDraft } from "../../../../foundation/answers/drafts";
import { useBusy } from "../../../../foundation/answers/useBusy";
import { Button } from "../../../../foundation/controls/Button";
import { DialogActions } from "../../../../foundation/dialogs/Dialog";
import { OnEscape } from "../../../../foundation/layers/OnEscape";
import { sendChange } from "../../../basics/detailChanges";
import { useConstellation, useHere } from "../../../basics/here";
import { adminApi } from "../../basics/adminApi";
import { isUnanswered, type Picks, withoutGone } from "../outcome";
import { QuestionStep } from "../QuestionStep";
import styles from "./YourAnswers.module.css";

interface Props {
  question: OnboardingQuestion;
  onEnd: () => void;
}

/** One question, answered anew. */
export function ChangeAnswer({ question, onEnd }: Props) {
  const { constellationId } = useHere();
  const { id } = question;
  const count = useConstellation(({ onboarding }) => onboarding?.questions.length ?? 0);
  const index = useConstellation(
    ({ onboarding }) => onboarding?.questions.findIndex((each) => each.id === id) ?? 0,
  );
  const earlier = useConstellation(({ me }) => me.onboarding?.answers[id]);
  const { fields, change } = useDraft({ picked: earlier ?? [] }, `answer to ${id}`);
  const [busy, run] = useBusy();
  const picks: Picks = withoutGone([question], { [id]: fields.picked });

  const save = () =>
    run(async (isWanted) => {
      const answer = await sendChange(constellationId, () =>
        adminApi.answerOnboarding(constellationId, picks, false),
      );
      if (answer?.ok && isWanted()) onEnd();
    });

  return (
    <div className={styles.change}>
      <OnEscape onEscape={onEnd} />
      <div>
        <QuestionStep
          question={question}
          index={index}
          count={count}
          picked={picks[id] ?? []}
          onPick={(picked) => change({ picked })}
        />
      </div>
      <DialogActions>
        <Button look="quiet" onClick={onEnd}>
          Cancel
        </Button>
        <Button disabled={busy || isUnanswered(question, picks)} aria-busy={busy} onClick={save}>
          Save
        </Button>
      </DialogActions>
    </div>
  );
}
