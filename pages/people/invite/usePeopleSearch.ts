// Finding people by name, and asking, accepting or taking back a friendship from the results.
import { useEffect, useEffectEvent, useState } from "react";
import type { ApiFailure, ApiResult } from "../../../bridge/records/ApiResult";
import type { PersonResult, Relationship } from "../../../bridge/records/Friend";
import { followChanges } from "../../foundation/answers/followChanges";
import { createHearing } from "../../foundation/answers/lateAnswers";
import { nimbro } from "../../foundation/bridge";
import { whileBusy } from "../basics/busy";

export const SHORTEST_QUERY = 2;
export const SEARCH_WAIT_MS = 250;

/** Takes the one step that there is from here, and answers where it has led. */
async function takeStep(person: PersonResult): Promise<ApiResult<Relationship>> {
  if (person.relationship === "none") {
    const result = await nimbro.friends.sendRequest(person.username);
    if (!result.ok) return result;
    return { ok: true, data: result.data.status === "accepted" ? "friends" : "outgoing" };
  }
  const accepting = person.relationship === "incoming";
  const result = await nimbro.friends[accepting ? "accept" : "removeRequest"](person.id);
  return result.ok ? { ok: true, data: accepting ? "friends" : "none" } : result;
}

/** What it changes in the people who were found. */
type Step = (people: PersonResult[]) => PersonResult[];

interface Listeners {
  onChanged: () => void;
  onSessionExpired: () => void;
}

/** `query` comes trimmed. */
export function usePeopleSearch(query: string, { onChanged, onSessionExpired }: Listeners) {
  // Without people, the search for that query has failed.
  const [answer, setAnswer] = useState<{ query: string; people?: PersonResult[] }>();
  /** Of mine. A search that is on its way may not know of them. */
  const [steps] = useState(createHearing<Step>);
  const [message, setMessage] = useState<string>();

  function fail({ error, message }: ApiFailure): void {
    if (error === "unauthorized") onSessionExpired();
    else setMessage(message);
  }

  const takeAnswer = useEffectEvent(
    ([result, heard]: readonly [ApiResult<PersonResult[]>, readonly Step[]]) => {
      const people = result.ok ? heard.reduce((list, step) => step(list), result.data) : undefined;
      // Whom it has found already stay when it is asked again in vain.
      setAnswer((kept) => (!people && kept?.query === query ? kept : { query, people }));
      if (result.ok) setMessage(undefined);
      else fail(result);
    },
  );

  useEffect(() => {
    if (query.length < SHORTEST_QUERY) return;
    let stop: (() => void) | undefined;
    const timer = setTimeout(() => {
      // A card over the results can end a friendship that they show.
      stop = followChanges(
        async (ended) => {
          const answer = await steps.during(nimbro.friends.search(query));
          if (!ended.aborted) takeAnswer(answer);
        },
        ({ type }) => type === "friends:changed",
      );
    }, SEARCH_WAIT_MS);
    return () => {
      clearTimeout(timer);
      stop?.();
    };
  }, [query, steps]);

  async function act(person: PersonResult): Promise<void> {
    setMessage(undefined);
    const result = await whileBusy(person.id, takeStep(person));
    if (!result.ok) return fail(result);

    const step: Step = (people) =>
      people.map((each) => (each.id === person.id ? { ...each, relationship: result.data } : each));
    steps.note(step);
    setAnswer((kept) => kept && { ...kept, people: kept.people && step(kept.people) });
    onChanged();
  }

  const answered = answer?.query === query;
  const searching = query.length >= SHORTEST_QUERY && !answered;
  /** What was typed before had found people. */
  const refining = searching && !!answer?.people?.length;
  return { people: answered ? answer.people : undefined, searching, refining, message, act };
}
