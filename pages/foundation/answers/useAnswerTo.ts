import { useEffect, useEffectEvent, useId, useState } from "react";
import type { ApiResult } from "../../../bridge/records/ApiResult";
import type { AppEvent } from "../../../bridge/records/AppEvent";
import { followChanges } from "./followChanges";
import { createLoads } from "./lateAnswers";
import { isEqual, reuse } from "./reuse";
import { answerOf } from "./session";
import { mayPass, tryLater } from "./tryLater";

/** A list with its next page. Between two pages it may move on, so some come again. */
export function withPage<Entry>(
  list: readonly Entry[],
  page: readonly Entry[],
  idOf: (entry: Entry) => string,
): Entry[] {
  const known = new Set(list.map(idOf));
  return [...list, ...page.filter((entry) => !known.has(idOf(entry)))];
}

interface Asked<Question, Answer> {
  /** The newest question that has rested. Until the next one has, all below stays as it is. */
  asked: Question | null;
  /** The newest good one. It stays until the next is there, and when that fails. */
  answer: Answer | null;
  /** What it answers: an older question, while `asked` has no answer. */
  answerTo: Question | null;
  /** Why `asked` has none. */
  problem: string | null;
}

/**
 * What the server says to words as they are typed, or to filters as they are set. All that an answer
 * depends on belongs to its question. Null asks nothing, and forgets the last answer:
 *
 *     const words = typed.trim();
 *     const { answer, isAsking } = useAnswerTo(words || null, api.findMembers, 250);
 *
 * It is asked once the question has rested for so long, and only the newest counts. Where no older
 * results may show meanwhile, compare `answerTo`. With `concerns` the answer is kept current: such events
 * ask for it again, and so does a failure that may pass.
 */
export function useAnswerTo<Question extends string | object, Answer>(
  question: Question | null,
  ask: (question: Question) => Promise<ApiResult<Answer>>,
  pauseMs: number,
  concerns?: (event: AppEvent) => boolean,
) {
  type State = Asked<Question, Answer>;
  const begin = (): State => ({ asked: question, answer: null, answerTo: null, problem: null });
  const [state, setState] = useState(begin);
  const [newest, setNewest] = useState(question);
  if (!isEqual(newest, question)) {
    setNewest(question);
    if (question === null) setState(begin);
  }

  const name = useId();
  const askFor = useEffectEvent((question: Question) => {
    const life = new AbortController();
    const { load } = createLoads(
      async () => (life.signal.aborted ? null : answerOf(ask(question))),
      (result) => {
        if (life.signal.aborted) return;
        setState((now) =>
          result.ok
            ? { ...now, answer: reuse(now.answer, result.data), answerTo: question, problem: null }
            : { ...now, problem: result.message },
        );
        if (concerns && !result.ok && mayPass(result)) tryLater(name, load);
      },
    );
    const pause = setTimeout(() => {
      setState((now) => ({ ...now, asked: question, problem: null }));
      if (concerns) life.signal.addEventListener("abort", followChanges(load, concerns));
      else void load();
    }, pauseMs);
    return () => {
      clearTimeout(pause);
      life.abort();
    };
  });
  useEffect(() => (newest === null ? undefined : askFor(newest)), [newest]);

  const { asked, answer, answerTo, problem } = state;
  return {
    ...state,

    /** From the first letter on, until the newest question has its answer or its problem. */
    isAsking: !isEqual(newest, answerTo) && (problem === null || !isEqual(newest, asked)),

    /** For what is known besides. */
    change: (step: (answer: Answer) => Answer) =>
      setState((now) => (now.answer === null ? now : { ...now, answer: step(now.answer) })),

    /** A further page joins the list that it goes on from, unless something else is asked by then. */
    async addPage(
      call: Promise<ApiResult<Answer>>,
      join: (list: Answer, page: Answer) => Answer,
    ): Promise<void> {
      const page = await answerOf(call);
      if (!answer || !page?.ok) return;
      setState((now) =>
        now.answer === answer && now.asked === asked
          ? { ...now, answer: join(answer, page.data) }
          : now,
      );
    },
  };
}
