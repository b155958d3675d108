import type { Coming, GameSession } from "../../../../../bridge/records/tabletop/Hub";
import { useCf } from "../../../basics/cf";
import { useHubCopy } from "../hubCopy";
import styles from "./Answers.module.css";
import { answerSession } from "./answerSession";
import { answerOf } from "./evenings";

const ANSWERS: readonly { answer: Coming; label: string }[] = [
  { answer: "yes", label: "Yes" },
  { answer: "maybe", label: "Maybe" },
  { answer: "no", label: "Can't" },
];

/** Mine, to the question whether I come. */
export function Answers({ session: { id, rsvps } }: { session: GameSession }) {
  const hub = useHubCopy();
  const userId = useCf(({ me }) => me.id);
  const mine = answerOf(rsvps, userId);
  return (
    <fieldset aria-label="Are you going?" className={styles.answers}>
      <span>You’re going?</span>
      {ANSWERS.map(({ answer, label }) => (
        <button
          key={answer}
          type="button"
          data-coming={answer}
          aria-pressed={answer === mine}
          onClick={() => void answerSession(hub, id, { userId, answer })}
        >
          {label}
        </button>
      ))}
    </fieldset>
  );
}
