import { useEffect, useState } from "react";
import type { ApiResult } from "../../../../bridge/records/ApiResult";
import type { Mutuals } from "../../../../bridge/records/Profile";
import { whileWanted } from "../../../foundation/answers/lateAnswers";
import { answerOf, perSession } from "../../../foundation/answers/session";
import { nimbro } from "../../../foundation/bridge";

type Answer = ApiResult<Mutuals>;

interface Question {
  coming: Promise<Answer | null>;
  answer: Answer | null;
  /** Who asks the same before that gets the same answer. A failure serves nobody else. */
  servesUntil: number;
}

const FRESH_MS = 30_000;

const questions = perSession(() => new Map<string, Question>());

function freshQuestion(userId: string): Question | undefined {
  const last = questions().get(userId);
  return last && performance.now() < last.servesUntil ? last : undefined;
}

function ask(userId: string): Question {
  const coming = answerOf(nimbro.profile.mutuals(userId));
  const question: Question = { coming, answer: null, servesUntil: Infinity };
  void coming.then((answer) => {
    question.answer = answer;
    question.servesUntil = answer?.ok ? performance.now() + FRESH_MS : 0;
  });
  questions().set(userId, question);
  return question;
}

/**
 * The friends and constellations that I share with somebody; null until they come. For a component
 * that lives for one person.
 */
export function useMutuals(userId: string): Answer | null {
  const [answer, setAnswer] = useState(() => freshQuestion(userId)?.answer ?? null);
  const hasFailed = answer?.ok === false;

  // After each drawing, since the answer grows old on screen. It stays there until a newer one comes.
  useEffect(() => {
    if (hasFailed) return;
    const { coming } = freshQuestion(userId) ?? ask(userId);
    return whileWanted(coming, (newer) => setAnswer((old) => (old && !newer?.ok ? old : newer)));
  });
  return answer;
}
