// What a page of the settings loads by itself.
import { useEffect } from "react";
import type { ApiResult } from "../../../../bridge/records/ApiResult";
import type { AppEvent } from "../../../../bridge/records/AppEvent";
import { followChanges } from "../../../foundation/answers/followChanges";
import { keptCopies } from "../../../foundation/answers/keptCopy";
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

/** That of the constellation which is open, kept current, with why its last load failed. */
function useCurrent<Data>({ of, useKept, events }: PageCopy<Data>) {
  const { constellationId } = useHere();
  const kept = useKept(constellationId);
  useEffect(
    () =>
      followChanges(
        of(constellationId).load,
        (event) =>
          events.includes(event.type) &&
          "constellationId" in event &&
          event.constellationId === constellationId,
      ),
    [of, events, constellationId],
  );
  return kept;
}

/** For what only shows where it is there. Nobody hears of a failure. */
export const useQuietCopy = <Data>(copy: PageCopy<Data>): Data | null => useCurrent(copy).data;

/** Null until it is there; a failure is told once. */
export function usePageCopy<Data>(copy: PageCopy<Data>): Data | null {
  const { data, problem } = useCurrent(copy);
  useAfterChange(problem, (isFirst) => {
    if (problem && !isFirst) showToast(problem);
  });
  return data;
}
