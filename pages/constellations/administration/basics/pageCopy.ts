// What a page of the settings loads by itself, or another piece of a constellation.
import { useEffect } from "react";
import type { ApiResult } from "../../../../bridge/records/ApiResult";
import type { AppEvent } from "../../../../bridge/records/AppEvent";
import { followChanges } from "../../../foundation/answers/followChanges";
import { keptCopies } from "../../../foundation/answers/keptCopy";
import { inSession, type Tell } from "../../../foundation/answers/session";
import { showToast } from "../../../foundation/toast";
import { useAfterChange } from "../../../foundation/useAfterChange";
import { useHere } from "../../basics/here";

/** One copy for each constellation. While it is shown, such events of that constellation load it anew. */
export const pageCopy = <Data>(
  name: string,
  ask: (constellationId: string) => Promise<ApiResult<Data>>,
  ...events: AppEvent["type"][]
) => ({ ...keptCopies({ name, ask }), events });

type PageCopy<Data> = ReturnType<typeof pageCopy<Data>>;

/** That of one constellation, kept current, with why its last load failed. For none, nothing is asked. */
function useCurrent<Data>({ of, useKept, events }: PageCopy<Data>, constellationId: string | null) {
  const kept = useKept(constellationId ?? "");
  useEffect(() => {
    if (constellationId === null) return;
    return followChanges(
      of(constellationId).load,
      (event) =>
        events.includes(event.type) &&
        "constellationId" in event &&
        event.constellationId === constellationId,
    );
  }, [of, events, constellationId]);
  return kept;
}

/** For what only shows where it is there. Nobody hears of a failure. */
export const useCopyOf = <Data>(copy: PageCopy<Data>, constellationId: string | null) =>
  useCurrent(copy, constellationId).data;

/** The same of the constellation which is open. */
export const useQuietCopy = <Data>(copy: PageCopy<Data>): Data | null =>
  useCopyOf(copy, useHere().constellationId);

/** Null until it is there; a failure is told once for as long as the page is open. */
export function usePageCopy<Data>(copy: PageCopy<Data>): Data | null {
  const { constellationId } = useHere();
  useEffect(() => copy.of(constellationId).forgetProblem(), [copy, constellationId]);
  const { data, problem } = useCurrent(copy, constellationId);
  useAfterChange(problem, (isFirst) => {
    if (problem && !isFirst) showToast(problem);
  });
  return data;
}

/**
 * Makes what sends a change to it. That ends once `load` has shown it, also where the page has gone. Null says
 * that the session has ended.
 */
export const changerOf =
  <Data>(
    { of }: PageCopy<Data>,
    load: (constellationId: string) => Promise<unknown> = (id) => of(id).load(),
  ) =>
  async <Answer>(constellationId: string, call: Promise<ApiResult<Answer>>, tell?: Tell) => {
    const answer = await of(constellationId).write(call, tell);
    // Somebody else may have taken away what it was about.
    const isNews = answer?.ok || answer?.error === "not_found";
    return isNews ? inSession(load(constellationId).then(() => answer)) : answer;
  };
