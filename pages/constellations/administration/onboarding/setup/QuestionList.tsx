/*
 * Lists the questions, to be selected, put in another order or added to. It keeps no selection or
 * questions of its own: a new array goes to onWrite, and the place to look at goes to onOpen or
 * onSelect. A click on a question uses onOpen, which also brings the card into view; adding and
 * moving use onSelect, which leaves the view as it is.
 */
import type { OnboardingQuestion } from "../../../../../bridge/records/constellations/Onboarding";
import { Button } from "../../../../foundation/controls/Button";
import { EmojiText } from "../../../../foundation/emoji/EmojiText";
import { GripIcon } from "../../../../foundation/icons/people";
import { Section } from "../../../../foundation/rows/Section";
import { useRowOrder } from "../../../../foundation/rows/useRowOrder";
import { ONBOARDING_QUESTIONS_MAX } from "../../../basics/onboarding";
import styles from "./OnboardingSetup.module.css";
import { newQuestion, onboardingQuestionLine } from "./setup";

interface Props {
  questions: readonly OnboardingQuestion[];
  /**
   * Already fitted to the length of the list by the parent.
   */
  selected: number;
  /** It is to be read. */
  onOpen: (place: number) => void;
  /** Perhaps with one of its answers to be edited. */
  onSelect: (place: number, answerId?: string) => void;
  onWrite: (questions: OnboardingQuestion[]) => void;
}

/** All questions, in the order in which they are asked. */
export function QuestionList({ questions, selected, onOpen, onSelect, onWrite }: Props) {
  const { list, rowProps, handleProps } = useRowOrder(questions, (moved, to) => {
    onWrite(moved);
    // The selection is a place, not an id, so it has to follow the moved question. Moving the
    // first of three to the end selects 2.
    onSelect(to);
  });

  // Like the card's button for answers, this one ignores the second click of a double click.
  function add(): void {
    const question = newQuestion();
    onWrite([...questions, question]);
    // This is still the array from before, so its length is the place of the new question: with
    // two there, 2. A new question starts with one empty answer, whose editor opens along with it.
    onSelect(questions.length, question.answers[0]?.id);
  }

  return (
    <Section title="Questions">
      {questions.length > 0 && (
        <ol ref={list} className={styles.questions}>
          {Object.entries(questions).map(([key, question]) => {
            // Object.entries gives the indexes as strings, while the row helpers and the
            // comparison with selected need numbers.
            const place = Number(key);
            const title = question.title || "New question";
            return (
              <li key={key} {...rowProps(place)}>
                <button
                  type="button"
                  className={styles.handle}
                  aria-label={`Move ${title} (arrow keys)`}
                  {...handleProps(place)}
                >
                  <GripIcon size={16} />
                </button>
                <button
                  type="button"
                  className={styles.question}
                  aria-current={place === selected}
                  onClick={() => onOpen(place)}
                >
                  <strong>
                    <EmojiText text={title} />
                  </strong>
                  <small>{onboardingQuestionLine(question)}</small>
                </button>
              </li>
            );
          })}
        </ol>
      )}
      {questions.length < ONBOARDING_QUESTIONS_MAX && (
        <div>
          <Button small look="quiet" onClick={({ detail }) => detail < 2 && add()}>
            + Add a question
          </Button>
        </div>
      )}
    </Section>
  );
}
