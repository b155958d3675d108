import { useId, useState } from "react";
import { CloseButton } from "../../../../foundation/controls/CloseButton";
import { TabBar } from "../../../../foundation/controls/TabBar";
import { Dialog, DialogTitle } from "../../../../foundation/dialogs/Dialog";
import { useStepFocus } from "../../../../foundation/layers/useStepFocus";
import { useConstellation } from "../../../basics/here";
import { AnswerList } from "./AnswerList";
import { BrowseNebulas } from "./BrowseNebulas";
import { ChangeAnswer } from "./ChangeAnswer";
import styles from "./YourAnswers.module.css";

const ANSWERS = { id: "answers", label: "Your answers" };
const BROWSE = { id: "browse", label: "Browse nebulas" };

/** What I have answered, and the nebulas that I can have beside those that everybody sees. */
export function YourAnswers({ onClose }: { onClose: () => void }) {
  const titleId = useId();
  const panelId = useId();
  const questions = useConstellation(({ onboarding }) => onboarding?.questions);
  const [tab, setTab] = useState(ANSWERS);
  const [asked, setAsked] = useState({ id: "", isOpen: false });
  // It may be gone by now.
  const question = questions?.find(({ id }) => asked.isOpen && id === asked.id);
  const content = useStepFocus(question?.id);

  return (
    <Dialog aria-labelledby={titleId} width={600} className={styles.dialog} onClose={onClose}>
      <header className={styles.head}>
        <DialogTitle id={titleId}>Your answers & nebulas</DialogTitle>
        <CloseButton onClick={onClose} />
      </header>
      <div ref={content} className={styles.content}>
        {question ? (
          <ChangeAnswer
            key={question.id}
            question={question}
            onEnd={() => setAsked({ id: question.id, isOpen: false })}
          />
        ) : (
          <>
            <TabBar
              label="Your answers & nebulas"
              tabs={[ANSWERS, BROWSE]}
              open={tab}
              panelId={panelId}
              onOpen={setTab}
            />
            <div id={panelId} role="tabpanel" aria-label={tab.label} className={styles.panel}>
              {tab === BROWSE ? (
                <BrowseNebulas />
              ) : (
                <AnswerList last={asked.id} onChange={(id) => setAsked({ id, isOpen: true })} />
              )}
            </div>
          </>
        )}
      </div>
    </Dialog>
  );
}
