import { useEffect, useState } from "react";
import type { ConstellationCard } from "../../../bridge/records/constellations/ConstellationCard";
import { api } from "../../constellations/basics/client";
import { followChanges } from "../../foundation/answers/followChanges";
import { answerOf } from "../../foundation/answers/session";

const NONE: readonly ConstellationCard[] = [];

/** Those that I am in; none until they are known. */
export function useMyConstellations() {
  const [mine, setMine] = useState(NONE);
  useEffect(
    () =>
      followChanges(
        async (ended) => {
          const answer = await answerOf(api.dashboard());
          if (answer?.ok && !ended.aborted) setMine(answer.data.constellations);
        },
        ({ type }) => type === "constellations:changed",
      ),
    [],
  );
  return mine;
}
