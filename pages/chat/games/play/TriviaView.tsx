import { useState } from "react";
import type { TriviaGame, TriviaQuestion } from "../../../../bridge/records/ChatGame";
import { Button } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { useMeId } from "../../messages/picks";
import { FinalScores } from "./FinalScores";
import { moving, type Playing } from "./moves";
import { useMemberIds } from "./players";
import styles from "./TriviaView.module.css";

const LETTERS = "ABCD";

export function TriviaView(playing: Playing<TriviaGame>) {
  const { game } = playing;
  const [wasOver] = useState(game.over);
  const question = game.questions[game.current];
  if (game.over) return <FinalScores game={game} isNew={!wasOver} />;
  return question && <Question question={question} {...playing} />;
}

function Question(props: Playing<TriviaGame> & { question: TriviaQuestion }) {
  const { game, canAct, sent, play } = props;
  const { q, category, choices } = props.question;
  const { host, questions, current } = game;
  const meId = useMeId();
  const memberIds = useMemberIds();
  const [first] = useState(current);

  const picks = game.picks.filter(({ question }) => question === current);
  const answered = new Set(picks.map(({ userId }) => userId));
  const mine = picks.find(({ userId }) => userId === meId);
  const waiting = memberIds.filter((id) => !answered.has(id)).length;
  const locked = waiting ? `Answer locked in · waiting for ${waiting} more` : "Answer locked in";
  const isRevealing = sent !== null && "reveal" in sent;
  // The next question can be there before the answer to my pick.
  const isPicking = sent !== null && "choice" in sent && sent.question === current;
  const myChoice = isPicking ? sent.choice : mine?.choice;

  return (
    <>
      {current > 0 && <LastAnswer question={questions[current - 1]} />}
      <fieldset
        className={styles.progress}
        aria-label={`Question ${current + 1} of ${questions.length}`}
      >
        {Array.from(questions.keys(), (place) => (
          <i
            key={place}
            data-is={place < current ? "done" : place === current ? "lit" : undefined}
          />
        ))}
        <span>
          <EmojiText text={category} />
        </span>
      </fieldset>
      <p key={current} className={styles.question} data-new={current !== first || undefined}>
        <EmojiText text={q} />
      </p>
      <div className={styles.choices}>
        {Array.from(choices.entries(), ([choice, text]) => {
          const isMine = choice === myChoice;
          return (
            <button
              key={choice}
              className={styles.choice}
              data-mine={isMine || undefined}
              {...moving(!canAct || !!sent || !!mine, isMine && isPicking, () =>
                play({ question: current, choice }),
              )}
            >
              <b>{LETTERS[choice]}</b>{" "}
              <span>
                <EmojiText text={text} />
              </span>
            </button>
          );
        })}
      </div>
      <div className={styles.foot}>
        <p role="status">{mine ? locked : `${answered.size} answered`}</p>
        {host === meId && canAct && answered.size > 0 && (
          <Button look="quiet" small {...moving(!!sent, isRevealing, () => play({ reveal: true }))}>
            Show answer
          </Button>
        )}
      </div>
    </>
  );
}

function LastAnswer({ question }: { question: TriviaQuestion | undefined }) {
  return (
    <p className={styles.last}>
      Last answer:{" "}
      <strong>
        <EmojiText text={question?.choices[question.answer ?? -1] ?? "?"} />
      </strong>
    </p>
  );
}
