import { useId } from "react";
import type {
  OnboardingAnswer,
  OnboardingQuestion,
} from "../../../../bridge/records/constellations/Onboarding";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { CheckIcon } from "../../../foundation/icons/forms";
import { useConstellation } from "../../basics/here";
import { StepTitle } from "../../view/welcome/StepTitle";
import styles from "./QuestionStep.module.css";

interface Props {
  question: OnboardingQuestion;
  /** Its place among all of them. */
  index: number;
  count: number;
  picked: readonly string[];
  onPick: (picked: string[]) => void;
}

/** One question, with its answers to pick from. */
export function QuestionStep({ question, index, count, picked, onPick }: Props) {
  const { title, multi, required, answers } = question;
  const name = useConstellation((detail) => detail.name);
  const group = useId();

  function press(id: string): void {
    const isPicked = picked.includes(id);
    const others = multi ? picked.filter((each) => each !== id) : [];
    if (!isPicked) onPick([...others, id]);
    else if (multi || !required) onPick(others);
  }

  return (
    <>
      <p className={styles.kicker}>
        <EmojiText text={`${name} · Question ${index + 1} of ${count}`} />
      </p>
      <StepTitle text={title} />
      <p className={styles.hint}>
        {multi ? "Pick any. " : "Pick one. "}
        {!required && "You can skip this. "}
        You can change this later from the constellation’s menu.
      </p>
      <fieldset aria-label={title} className={styles.answers}>
        {answers.map((answer) => (
          <AnswerCard
            key={answer.id}
            answer={answer}
            group={multi ? null : group}
            isPicked={picked.includes(answer.id)}
            onPress={() => press(answer.id)}
          />
        ))}
      </fieldset>
    </>
  );
}

interface CardProps {
  answer: OnboardingAnswer;
  /** Of those that exclude one another. */
  group: string | null;
  isPicked: boolean;
  onPress: () => void;
}

const AnswerCard = ({ answer, group, isPicked, onPress }: CardProps) => (
  <label className={styles.answer}>
    <input
      type={group ? "radio" : "checkbox"}
      name={group ?? undefined}
      checked={isPicked}
      onChange={onPress}
      // The chosen one of a group tells of no change when it is pressed again.
      onClick={({ detail }) => group && isPicked && detail < 2 && onPress()}
    />
    {answer.emoji && (
      <span className={styles.emoji} aria-hidden="true">
        <EmojiText text={answer.emoji} />
      </span>
    )}
    <span className={styles.words}>
      <strong>
        <EmojiText text={answer.label} />
      </strong>
      {answer.description && (
        <small>
          <EmojiText text={answer.description} />
        </small>
      )}
    </span>
    {isPicked && <CheckIcon size={18} />}
  </label>
);
