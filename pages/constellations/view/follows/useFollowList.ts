import { useState } from "react";
import type { ApiResult } from "../../../../bridge/records/ApiResult";
import { answerOf } from "../../../foundation/answers/session";
import { useAnswerTo } from "../../../foundation/answers/useAnswerTo";
import { useBusy } from "../../../foundation/answers/useBusy";
import { useProblem } from "../../../foundation/useProblem";

/** The follows of one nebula. What I take out of them, the next load no longer has. */
export function useFollowList<List>(
  constellationId: string,
  nebulaId: string,
  load: (constellationId: string, nebulaId: string) => Promise<ApiResult<List>>,
) {
  const [turn, setTurn] = useState(0);
  const { problem: refusal, tell } = useProblem();
  const { answer, isAsking, problem } = useAnswerTo(
    { constellationId, nebulaId, turn },
    (asked) => load(asked.constellationId, asked.nebulaId),
    0,
    () => false,
  );
  const [isBusy, run] = useBusy();
  return {
    list: answer,
    problem: refusal ?? problem,
    // Until the next list is there, the last one still has what I took out.
    isBusy: isBusy || isAsking,
    remove: (send: () => Promise<ApiResult<unknown>>) =>
      run(async () => {
        const removed = await answerOf(send(), tell);
        if (removed?.ok) setTurn((old) => old + 1);
      }),
  };
}
