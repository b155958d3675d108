import { useEffect, useEffectEvent, useState } from "react";
import type { ApiResult } from "../../../bridge/records/ApiResult";
import type { AppEvent } from "../../../bridge/records/AppEvent";
import { followChanges } from "./followChanges";
import { isEqual } from "./reuse";
import { answerOf } from "./session";

interface Asked<Question, Answer> {
  question: Question | null;
  isAsking: boolean;
  /** The newest good one. It stays until the next is there, and when that fails. */
  answer: Answer | null;
  /** What it answers: an older question, while the newest has none. */
  answerTo: Question | null;
  /** Why the newest question has no answer. */
  problem: string | null;
}

/**
 * What the server says to words as they are typed, or to filters as they are set. All that an answer
 * depends on belongs to its question. Null asks nothing, and forgets the last answer:
 *
 *     const words = typed.trim();
 *     const { answer, isAsking, change } = useAnswerTo(words || null, api.findMembers, 250);
 *
 * It is asked once the question has rested for so long, and only the newest counts. Where no older
 * results may show meanwhile, compare `answerTo`. Events that concern the answer ask for it again.
 *
 * `change` is for what is known besides, unless something else has been asked by then. So a further
 * page joins the very list that it goes on from:
 *
 *     const page = await answerOf(api.findMembers(words, answer.next));
 *     if (page?.ok) change((now) => (now === answer ? withPage(now, page.data) : now));
 */
export function useAnswerTo<Question extends string | object, Answer>(
  question: Question | null,
  ask: (question: Question) => Promise<ApiResult<Answer>>,
  pauseMs: number,
  concerns?: (event: AppEvent) => boolean,
) {
  const [asked, setAsked] = useState<Asked<Question, Answer>>({
    question,
    isAsking: question !== null,
    answer: null,
    answerTo: null,
    problem: null,
  });
  if (!isEqual(asked.question, question)) {
    const isAsking = question !== null;
    const forgotten = isAsking ? {} : { answer: null, answerTo: null };
    setAsked({ ...asked, question, isAsking, problem: null, ...forgotten });
  }

  const begin = useEffectEvent((question: Question) => {
    async function load(ended: AbortSignal): Promise<void> {
      const result = await answerOf(ask(question));
      if (!result || ended.aborted) return;
      const news = result.ok
        ? { answer: result.data, answerTo: question, problem: null }
        : { problem: result.message };
      setAsked((now) => ({ ...now, ...news, isAsking: false }));
    }

    const life = new AbortController();
    const pause = setTimeout(() => {
      if (concerns) life.signal.addEventListener("abort", followChanges(load, concerns));
      else void load(life.signal);
    }, pauseMs);
    return () => {
      clearTimeout(pause);
      life.abort();
    };
  });
  const newest = asked.question;
  useEffect(() => (newest === null ? undefined : begin(newest)), [newest]);

  function change(step: (answer: Answer) => Answer): void {
    setAsked((now) =>
      now.answer === null || now.question !== newest ? now : { ...now, answer: step(now.answer) },
    );
  }

  return { ...asked, change };
}
