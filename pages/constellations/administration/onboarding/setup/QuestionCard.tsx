/*
 * Edits one question: its title, how many answers may be picked, whether it is required, and its
 * answers, each as a row or as the editor. The question belongs to the parent, so a change in an
 * answer's editor becomes a new answers array, then a new question, and goes up through onChange.
 * Which answer is open is the parent's state too, so adding or removing an answer has to tell it
 * both things.
 */
import { type Ref, useRef } from "react";
import { flushSync } from "react-dom";
import type {
  OnboardingAnswer,
  OnboardingQuestion,
} from "../../../../../bridge/records/constellations/Onboarding";
import { Button } from "../../../../foundation/controls/Button";
import { Field } from "../../../../foundation/controls/Field";
import { Labelled } from "../../../../foundation/controls/Labelled";
import { Select } from "../../../../foundation/controls/Select";
import { passFocusUp } from "../../../../foundation/rows/passFocus";
import { SmallPrint } from "../../../../foundation/rows/Section";
import { ONBOARDING_ANSWERS_MAX, ONBOARDING_TITLE_MAX } from "../../../basics/onboarding";
import type { Room } from "../rooms";
import { AnswerEditor } from "./AnswerEditor";
import { AnswerRow } from "./AnswerRow";
import styles from "./QuestionCard.module.css";
import { newAnswer } from "./setup";

/**
 * The question stores a boolean, multi. The select works with words, so “any” stands for true and
 * “one” for false.
 */
const COUNTS = [
  { value: "any", label: "Pick any" },
  { value: "one", label: "Pick one" },
] as const;

const NEEDS = [
  { value: "required", label: "Required" },
  { value: "optional", label: "Optional" },
] as const;

interface Props {
  ref: Ref<HTMLElement>;
  question: OnboardingQuestion;
  rooms: readonly Room[];
  /** The answer that is being edited. */
  editedId: string | null;
  /**
   * Null closes the editor. As one id is kept, opening an answer closes the one that was open.
   */
  onEdit: (answerId: string | null) => void;
  onChange: (question: OnboardingQuestion) => void;
  onRemove: () => void;
}

/** One question, with all that can be answered. */
export function QuestionCard(props: Props) {
  const { ref, question, rooms, editedId, onEdit, onChange, onRemove } = props;
  const { title, multi, required, answers } = question;
  // Each answer is one child, in order, and the add button's item comes last. So a place among the
  // answers is also a place among the children, on which close relies.
  const list = useRef<HTMLUListElement>(null);
  // Merges into the question of this render, so a second call in the same event would undo the
  // first.
  const change = (changes: Partial<OnboardingQuestion>) => onChange({ ...question, ...changes });

  /** The keyboard goes on from what is there then. */
  function close(place: number, answers?: OnboardingAnswer[]): void {
    // Renders at once. Otherwise the lookup below would still find the editor, or the answer just
    // removed, and focus would be lost along with it.
    flushSync(() => {
      onEdit(null);
      if (answers) change({ answers });
    });
    // After Done this is the pencil of the same answer. After a removal it is what moved up: with
    // three answers, removing place 1 focuses the former third, and removing place 2 focuses “+
    // Add an answer”, which is there because the list is now below its maximum.
    list.current?.children[place]?.querySelector("button")?.focus();
  }

  // The button calls this for a click count below 2: 0 from the keyboard, 1 from a first click. A
  // double click thus adds one answer.
  function add(): void {
    const answer = newAnswer();
    change({ answers: [...answers, answer] });
    // The id is made before the answer is stored, so the editor can open on it at once and take
    // focus with its label field.
    onEdit(answer.id);
  }

  return (
    <section ref={ref} aria-label={title || "New question"} className={styles.card}>
      <Field
        label="Question"
        autoComplete="off"
        maxLength={ONBOARDING_TITLE_MAX}
        placeholder="Ask something, like “What do you play with us?”"
        value={title}
        onChange={(title) => change({ title })}
      />
      <div className={styles.choices}>
        <Labelled label="How many answers">
          {(id) => (
            <Select
              id={id}
              options={COUNTS}
              value={multi ? "any" : "one"}
              onChange={(count) => change({ multi: count === "any" })}
            />
          )}
        </Labelled>
        <Labelled label="Required">
          {(id) => (
            <Select
              id={id}
              options={NEEDS}
              value={required ? "required" : "optional"}
              onChange={(need) => change({ required: need === "required" })}
            />
          )}
        </Labelled>
      </div>
      <ul ref={list} className={styles.answers}>
        {answers.map((answer, place) => (
          <li key={answer.id}>
            {answer.id === editedId ? (
              <AnswerEditor
                answer={answer}
                rooms={rooms}
                onChange={(next) => change({ answers: answers.with(place, next) })}
                onRemove={() => close(place, answers.toSpliced(place, 1))}
                onDone={() => close(place)}
              />
            ) : (
              <AnswerRow answer={answer} rooms={rooms} onEdit={() => onEdit(answer.id)} />
            )}
          </li>
        ))}
        {answers.length < ONBOARDING_ANSWERS_MAX && (
          <li>
            <Button small look="quiet" onClick={({ detail }) => detail < 2 && add()}>
              + Add an answer
            </Button>
          </li>
        )}
      </ul>
      <SmallPrint>
        Answers can only give roles that members may pick themselves (labels, never permissions),
        and only show nebulas that are optional; nebulas limited to a role come with it. The FiveM
        answer pairs with the Nimbro Whitelist: the role it gives can be the one your server checks.
      </SmallPrint>
      <Button
        small
        look="wary"
        onClick={({ detail, currentTarget }) => {
          // The second click of a double click has a count of 2. By then the card may show a
          // neighbouring question, which would be removed as well.
          if (detail > 1) return;
          // Comes before the removal, while the button is still in the document: without any
          // question left, the whole card goes.
          passFocusUp(currentTarget);
          onRemove();
        }}
      >
        Remove question
      </Button>
    </section>
  );
}
